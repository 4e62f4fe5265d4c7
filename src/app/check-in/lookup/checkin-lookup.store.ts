import { inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import type { AddTripPayload } from '../../itinerary/lookup/booking-code-fields.component';
import { injectLookupReport } from '../../itinerary/lookup/lookup-report';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, upcomingScheduleOf } from '../../travel/bookings/checkin-handover';
import { CHECKIN_FLOW } from '../checkin-flow';

const log = new Logger('CheckinLookup');
const notFound = 'err.itinerary.not_found';

/** Finds a booking by its code and a last name, and opens its check-in. */
@Injectable()
export class CheckinLookupStore {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #lookup = inject(BookingLookup);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  /** A wrong code and a wrong name sound alike: nobody learns here which codes exist. */
  readonly #report = injectLookupReport({ wrongName: notFound, unknownCode: notFound });
  readonly #visit = new Visit();

  readonly isLoading = signal(false);

  async next({ pnr, lastname }: AddTripPayload): Promise<void> {
    this.#visit.begin();
    this.isLoading.set(true);
    try {
      const finding = this.#lookup
        .find(pnr, { session: 'fresh', paths: 'plain', afterwards: ['stations'] }, lastname)
        .pipe(this.#visit.whileItLasts());
      const found = await firstValueFrom(finding, { defaultValue: undefined });
      if (!found) return;
      const upcomingSchedule = upcomingScheduleOf(pnr, found.stations);
      this.#pageState.replace(CHECKIN_HANDOVER, { upcomingSchedule, journeyIndex: 0 });
      await this.#navigation.navigateForward(this.#flow.pages.start);
    } catch (failure) {
      log.debug('error get pnr: ', failure);
      this.#report(failure);
    } finally {
      this.isLoading.set(false);
    }
  }

  async backButton(): Promise<void> {
    this.isLoading.set(true);
    await this.#navigation
      .navigateBack(this.#flow.pages.home, { replaceUrl: true })
      .finally(() => this.isLoading.set(false));
  }

  gotoUpcoming(): void {
    void this.#navigation.navigateForward('/members/flight', { replaceUrl: true });
  }

  leave(): void {
    this.#visit.end();
  }
}
