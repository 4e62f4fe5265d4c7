import { firstValueFrom, fromEvent, type Observable, takeUntil } from 'rxjs';

/** The time from an entry of the page until it is left. What was begun for one visit leads nowhere after it. */
export class Visit {
  readonly #end = new AbortController();

  /** For a sheet, which closes when the visit ends. */
  readonly signal = this.#end.signal;
  readonly ended = fromEvent(this.signal, 'abort');

  get isOver(): boolean {
    return this.signal.aborted;
  }

  end(): void {
    this.#end.abort();
  }

  /** The airline's answer. Fails once the visit is over, so that the steps after it aren't taken. */
  async ask<Answer>(request: Observable<Answer>): Promise<Answer> {
    this.signal.throwIfAborted();
    return firstValueFrom(request.pipe(takeUntil(this.ended)));
  }
}
