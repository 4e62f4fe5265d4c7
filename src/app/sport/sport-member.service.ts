import { inject, Injectable } from '@angular/core';
import type { SportLoginResponse } from 'contract/sport';
import { map, type Observable, of, switchMap, timer } from 'rxjs';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { BookingService } from '../api/booking.service';
import { ValeSportService } from '../api/vale-sport.service';
import { APP_CONFIG } from '../core/config/config';
import { dateCompare } from '../core/dates/calendar';
import { clock } from '../core/dates/clock';
import { CredentialsService } from '../core/session/credentials.service';
import { type PendingMembership, pendingMembership } from '../travel/payment/membership-handover';

/** Emits one minute before the time to pay is over. */
export function runsOut({ expiredDate }: PendingMembership): Observable<undefined> {
  return timer(dateCompare(expiredDate, clock.now()) - 60_000).pipe(map(() => undefined));
}

/** Signs the airline's member in to the community, and finds their unpaid membership. */
@Injectable({ providedIn: 'root' })
export class SportMember {
  readonly #community = inject(ValeSportService);
  readonly #sessions = inject(BookingService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #config = inject(APP_CONFIG);
  readonly #credentials = inject(CredentialsService);

  /** Emits null after a failure. Without a `token`, the community doesn't know the member. */
  signIn(): Observable<SportLoginResponse | null> {
    const username = this.#credentials.guestFirstCredentials?.email ?? '';
    return this.#community.valeSportLogin({ username, password: this.#config.pacelyPwd });
  }

  /** Finds the membership that was ordered and isn't paid yet, as the airline has it now. */
  findPending(): Observable<PendingMembership | undefined> {
    const email = this.#credentials.userDetails?.Email;
    if (!email) return of(undefined);
    return this.#sessions
      .getSessionBooking()
      .pipe(
        switchMap(({ sessionId }) =>
          this.#community
            .valeSportPendingPayment({ email, signature: sessionId })
            .pipe(switchMap((code) => this.#read(code, sessionId))),
        ),
      );
  }

  #read(code: string | undefined, signature: string): Observable<PendingMembership | undefined> {
    if (!code) return of(undefined);
    return this.#bookings
      .getBookingByRecordLocatorB2C({ Signature: signature, RecordLocator: code })
      .pipe(map(({ bookingInfo }) => pendingMembership(bookingInfo.booking, clock.now())));
  }
}
