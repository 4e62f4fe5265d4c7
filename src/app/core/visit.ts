import { DestroyRef, inject } from '@angular/core';
import {
  defer,
  firstValueFrom,
  fromEvent,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  takeUntil,
  tap,
} from 'rxjs';

/** A single visit, for a flow of several steps. It stays over when the page is entered again. */
export interface ThisVisit {
  readonly isOver: boolean;
  /** For a sheet, which closes when the visit ends. */
  readonly signal: AbortSignal;
  /** The answer to a request. Fails once the visit is over, so that the steps after it aren't taken. */
  ask<Answer>(request: Observable<Answer>): Promise<Answer>;
}

/**
 * The time from entering a page to leaving it, in which it wants the answers to its requests. Ionic keeps a
 * page on its stack after a visit, and a late answer must neither change the next booking nor navigate the
 * traveller away from another page. The last visit ends with the page.
 */
export class Visit {
  #latest = new AbortController();

  constructor() {
    this.end();
    inject(DestroyRef).onDestroy(() => this.end());
  }

  /** Begins a visit, and ends the one before. */
  begin(): ThisVisit {
    this.end();
    const latest = (this.#latest = new AbortController());
    const { signal } = latest;
    // A request ends without a value if the traveller has signed in or out since. Then the visit is over, too.
    const complete = () => latest.abort();
    return {
      signal,
      get isOver() {
        return signal.aborted;
      },
      ask: (request) => firstValueFrom(request.pipe(until(signal), tap({ complete }))),
    };
  }

  end(): void {
    this.#latest.abort();
  }

  /** Cancels a request when this visit ends. Between visits, nothing is sent. */
  whileItLasts<Answer>(): MonoTypeOperatorFunction<Answer> {
    return until(this.#latest.signal);
  }

  /** For work that can't be cancelled. The returned function tells whether this visit still lasts. */
  watch(): () => boolean {
    const { signal } = this.#latest;
    return () => !signal.aborted;
  }
}

function until<Answer>(end: AbortSignal): MonoTypeOperatorFunction<Answer> {
  return takeUntil(defer(() => (end.aborted ? of(true) : fromEvent(end, 'abort'))));
}
