import { DestroyRef, inject } from '@angular/core';
import { BehaviorSubject, filter, type MonoTypeOperatorFunction, takeUntil } from 'rxjs';

/**
 * The time in which a page wants the answers to its questions. A page outlives its visits on the kit's stack, and
 * a late answer must neither land on the next booking nor pull the traveller away from wherever they have gone.
 * The last visit ends with the page.
 */
export class Visit {
  #isOver = new BehaviorSubject(true);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.end());
  }

  /** Ends the visit before. */
  begin(): void {
    this.end();
    this.#isOver = new BehaviorSubject(false);
  }

  end(): void {
    this.#isOver.next(true);
  }

  /** Calls a request off when this visit ends. Between visits, nothing is sent. */
  whileItLasts<Answer>(): MonoTypeOperatorFunction<Answer> {
    return takeUntil(this.#isOver.pipe(filter(Boolean)));
  }

  /** For what can't be called off: tells afterwards whether this visit, and no later one, still lasts. */
  watch(): () => boolean {
    const isOver = this.#isOver;
    return () => !isOver.value;
  }
}
