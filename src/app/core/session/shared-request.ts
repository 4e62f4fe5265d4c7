import { finalize, type Observable, shareReplay } from 'rxjs';

/** Lets callers share one request for as long as it is under way. */
export class SharedRequest<Answer> {
  #request?: Observable<Answer>;

  get isUnderWay(): boolean {
    return !!this.#request;
  }

  /** Returns the request that is under way, or else begins one. */
  join(begin: () => Observable<Answer>): Observable<Answer> {
    if (this.#request) return this.#request;
    const request: Observable<Answer> = begin().pipe(
      finalize(() => {
        // After `leave`, a newer request may have begun.
        if (this.#request === request) this.leave();
      }),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
    return (this.#request = request);
  }

  /** Lets later callers begin a new request. The old one goes on for those who have joined it. */
  leave(): void {
    this.#request = undefined;
  }
}
