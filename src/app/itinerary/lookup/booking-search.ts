import { signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { Visit } from '../../core/visit';
import { type AddTripPayload, bookingCodeForm, nothingTyped } from './booking-code-fields.component';
import { injectLookupReport } from './lookup-report';

interface Steps<Found> {
  find(typed: AddTripPayload): Observable<Found>;
  /** Isn't called if the traveller has left the page in the meantime. */
  goOn(found: Found, typed: AddTripPayload): unknown;
}

/** Finds a booking by its code and a last name, and goes on with it. Needs an injection context. */
export class BookingSearch<Found = unknown> {
  readonly #visit = new Visit();
  readonly #isLoading = signal(false);

  readonly isLoading = this.#isLoading.asReadonly();
  readonly fields = bookingCodeForm((typed) => this.next(typed));

  constructor(
    private readonly steps: Steps<Found>,
    private readonly report = injectLookupReport(),
  ) {}

  async next(typed: AddTripPayload): Promise<void> {
    const visit = this.#visit.begin();
    this.#isLoading.set(true);
    try {
      await this.steps.goOn(await visit.ask(this.steps.find(typed)), typed);
    } catch (failure) {
      if (!visit.isOver) this.report(failure);
    } finally {
      this.#isLoading.set(false);
    }
  }

  /** Call it when the page is left, since Ionic doesn't destroy it. */
  end(): void {
    this.#visit.end();
  }

  forget(): void {
    this.fields().reset(nothingTyped);
  }
}
