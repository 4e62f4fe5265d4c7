import { inject, Injectable, signal } from '@angular/core';
import { Overlays } from '../../../core/overlays/overlays.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { CalendarFlightData } from '../rules/date-choice';
import { reversed, withDates, withDestination, withOrigin } from '../rules/search-choices';
import { BookingSheets } from '../sheets/booking-sheets.service';
import { formToast } from './form-toast';

/**
 * A search whose route and days are being picked. Every choice makes a new record, so the original stays as
 * it was. The form's fields inject it: a form's store must also be provided under this name.
 */
@Injectable()
export abstract class SearchDraft {
  protected readonly sheets = inject(BookingSheets);
  readonly #overlays = inject(Overlays);
  protected readonly search = signal(emptySearch());

  readonly requestBooking = this.search.asReadonly();

  change(changes: Partial<FlightSearchRequest>): void {
    this.search.update((search) => ({ ...search, ...changes }));
  }

  async showOrigin(): Promise<void> {
    const { data } = await this.sheets.station({ Type: 'ORIGIN' });
    this.take(withOrigin, data);
  }

  async showDestination(): Promise<void> {
    const OriginCode = this.search().Departure;
    const { role, data } = await this.sheets.station({ Type: 'DESTINATION', OriginCode });
    if (role === 'errorORI') void this.say('page.book.label.error_origin');
    this.take(withDestination, data);
  }

  switchJourney(): void {
    const back = reversed(this.search());
    if (back) this.search.set(back);
    else void this.say('page.book.label.error_dest');
  }

  async showCalendar(): Promise<void> {
    const { Trip, Date, ReturnDate } = this.search();
    const answer = await this.sheets.dates({
      Type: Trip,
      DepartureDate: Date,
      ReturnDate,
      ...this.calendarDetails(),
    });
    this.take(withDates, answer);
  }

  /** Further inputs for the calendar. */
  protected calendarDetails(): Partial<CalendarFlightData> {
    return {};
  }

  /** Asks for the health declaration. Resolves to whether the traveller gives it. */
  protected async declareHealth(): Promise<boolean> {
    const isDeclared = await this.sheets.healthDeclaration();
    HealthDocStore.setCovid(isDeclared);
    return isDeclared;
  }

  /** Applies a rule to a picker's answer, if there was one. */
  protected take<Answer>(
    rule: (search: FlightSearchRequest, answer: Answer) => FlightSearchRequest,
    answer: Answer | undefined,
  ): void {
    if (answer) this.search.update((search) => rule(search, answer));
  }

  protected say(key: string): Promise<void> {
    return this.#overlays.toast(key, formToast);
  }
}
