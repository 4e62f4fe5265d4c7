import { signal } from '@angular/core';
import type { Observable, Subscription } from 'rxjs';

/** So large that one page is nearly always the whole list. */
export const pageSize = 1000;

/** The distance from a list's end, in pixels, at which the next page is loaded. */
const threshold = 30;

export function isNearEnd(position: number, visible: number, length: number): boolean {
  return position >= length - (threshold + visible);
}

/** A list that comes page by page, one at a time. A page that isn't full is the last. */
export class PagedList<Item> {
  readonly #pageFrom: (row: number) => Observable<Item[]>;
  readonly #items = signal<readonly Item[]>([]);
  readonly #state = signal<'open' | 'loading' | 'failed' | 'complete'>('open');
  #request?: Subscription;

  readonly items = this.#items.asReadonly();
  readonly isLoading = () => this.#state() === 'loading';
  /** Whether the latest page couldn't be loaded. `next` tries again. */
  readonly hasFailed = () => this.#state() === 'failed';

  constructor(pageFrom: (row: number) => Observable<Item[]>) {
    this.#pageFrom = pageFrom;
  }

  /** Empties the list, cancels a running request, and loads the first page. */
  restart(): void {
    this.#request?.unsubscribe();
    this.#items.set([]);
    this.#state.set('open');
    this.next();
  }

  next(): void {
    if (this.isLoading() || this.#state() === 'complete') return;
    this.#state.set('loading');
    this.#request = this.#pageFrom(this.items().length).subscribe({
      next: (page) => {
        this.#items.update((items) => [...items, ...page]);
        this.#state.set(page.length < pageSize ? 'complete' : 'open');
      },
      error: () => this.#state.set('failed'),
    });
  }
}
