import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import type { DuoDestinationEntry } from 'contract/availability';
import { finalize, map, switchMap } from 'rxjs';
import { dateTostring } from '../../../core/dates/calendar';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { BookingService } from '../../../api/booking.service';
import { scheduleHandover } from '../../prepare-search';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { BOOKING_ROAD } from '../../road';
import { withinBudget } from '../rules/budget-flights';
import { StationNames } from '../find/station-names';
import { DESTINATIONS_HANDOVER, SCHEDULE_HANDOVER } from '../../../travel/search/search-handover';
import { RESCHEDULE_STATE } from '../../../travel/flights/reschedule-state';

/** The destinations within a budget, and the way to the flights of the one that is chosen. */
@Injectable()
export class ScheduleDuoStore {
  readonly #booking = inject(BookingService);
  readonly #pageState = inject(PageStateService);
  readonly #names = inject(StationNames).all;
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #router = inject(Router);
  readonly #road = inject(BOOKING_ROAD);
  readonly #destroyed = inject(DestroyRef);

  readonly schedules = signal(this.#destinations());
  readonly selected = signal<DuoDestinationEntry | undefined>(undefined);
  readonly isLoading = signal(false);

  next(): void {
    const request = this.#pageState.read(DESTINATIONS_HANDOVER)?.requestBooking;
    if (!request) return;
    this.isLoading.set(true);
    this.#booking
      .getSessionBooking()
      .pipe(
        map(({ sessionId }) => ({ ...this.#searchFor(request), Signature: sessionId })),
        switchMap((search) =>
          this.#booking
            .GetAvailabilityWithBundling(search)
            .pipe(map((answer) => ({ search, found: withinBudget(answer, search) }))),
        ),
        takeUntilDestroyed(this.#destroyed),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: ({ search, found }) => {
          const [first, ...others] = found.schedules;
          if (search.Trip === 'RoundTrip' && first && !others.length)
            return this.#tellOneWayOnly(search, first.departureStation === search.Departure);
          this.#pageState.replace(SCHEDULE_HANDOVER, { ...scheduleHandover(search), scheduleBooking: found });
          // A new booking, whatever was looked at before.
          this.#pageState.clear(RESCHEDULE_STATE);
          void this.#router.navigateByUrl(this.#road.pages.schedule, { skipLocationChange: true });
        },
        error: () => this.#say('Please try again later'),
      });
  }

  /** The list stands where other searches leave their flights. */
  #destinations(): readonly DuoDestinationEntry[] {
    const found = this.#pageState.read(DESTINATIONS_HANDOVER)?.scheduleBooking;
    return found instanceof Array ? found : [];
  }

  #searchFor(request: FlightSearchRequest): FlightSearchRequest {
    const destination = this.selected()?.arrivalStation;
    if (!destination) return request;
    return { ...request, Arival: destination, ArrDesc: this.#names().get(destination) ?? request.ArrDesc };
  }

  #tellOneWayOnly({ Date, ReturnDate }: FlightSearchRequest, isThere: boolean): void {
    const date = dateTostring(isThere ? ReturnDate : Date, 'DD MMM YYYY');
    this.#say(isThere ? 'schedule.duo.noReturn' : 'schedule.duo.noDeparture', { date });
  }

  #say(text: string, values?: Record<string, string>): void {
    void this.#overlays.toast(this.#translate.instant(text, values) as string, { duration: 2000 });
  }
}
