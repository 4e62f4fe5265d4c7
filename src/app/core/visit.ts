import { DestroyRef, inject } from '@angular/core';
import {
  defer,
  firstValueFrom,
  fromEvent,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  takeUntil,
} from 'rxjs';

/** One visit and no later one, for a flow of several steps: it stays over when the page is entered again. */
export interface ThisVisit {
  readonly isOver: boolean;
  /** For a sheet, which closes when the visit ends. */
  readonly signal: AbortSignal;
  /** The answer to a request. Fails once the visit is over, so that the steps after it aren't taken. */
  ask<Answer>(request: Observable<Answer>): Promise<Answer>;
}

/**
 * The time in which a page wants the answers to its questions. A page outlives its visits on the kit's stack, and
 * a late answer must neither land on the next booking nor pull the traveller away from wherever they have gone.
 * The last visit ends with the page.
 */
export class Visit {
  #latest = new AbortController();

  constructor() {
    this.end();
    inject(DestroyRef).onDestroy(() => this.end());
  }

  /** Ends the visit before. */
  begin(): ThisVisit {
    this.end();
    const { signal } = (this.#latest = new AbortController());
    return {
      signal,
      get isOver() {
        return signal.aborted;
      },
      ask: (request) => firstValueFrom(request.pipe(until(signal))),
    };
  }

  end(): void {
    this.#latest.abort();
  }

  /** Calls a request off when this visit ends. Between visits, nothing is sent. */
  whileItLasts<Answer>(): MonoTypeOperatorFunction<Answer> {
    return until(this.#latest.signal);
  }

  /** For what can't be called off: tells afterwards whether this visit, and no later one, still lasts. */
  watch(): () => boolean {
    const { signal } = this.#latest;
    return () => !signal.aborted;
  }
}

function until<Answer>(end: AbortSignal): MonoTypeOperatorFunction<Answer> {
  return takeUntil(defer(() => (end.aborted ? of(true) : fromEvent(end, 'abort'))));
}
