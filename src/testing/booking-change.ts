import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { appConfig } from '../app/core/config/config';
import { clock } from '../app/core/dates/clock';
import { Overlays } from '../app/core/overlays/overlays.service';
import { PageStateService } from '../app/core/page-state/page-state.service';
import { provideCore } from '../app/core/provide-core';
import { I18nService } from '../app/core/texts/i18n.service';
import { buildReqBooking } from '../app/travel/bookings/booked-search';
import { BookingLookup } from '../app/travel/bookings/booking-lookup';
import { useAirline } from './airline';
import { provideAnyPage, startSession } from './visitor';

/** Sets the airline and the app to the same fixed morning, so that a change always finds the same seats. */
export function useMorning(now = '2027-03-01T02:00:00Z') {
  beforeEach(() => clock.set(now));
  afterEach(() => clock.reset());
  return useAirline({ now });
}

/** Looks a booking up as its itinerary does before it offers to change it. */
export async function lookAtBooking(code: string, providers: Provider[], who: 'guest' | 'member' = 'guest') {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), ...providers] });
  TestBed.inject(I18nService).init('en-US', appConfig.supportedLanguages);
  await startSession(who);
  const found = await firstValueFrom(
    TestBed.inject(BookingLookup).find(code, {
      session: 'fresh',
      paths: 'plain',
      beside: ['stations', 'ticket', 'miles'],
    }),
  );
  return {
    found,
    requestBooking: buildReqBooking(found.booking, found.request.Signature, () => ({ Class: '' })),
    pageState: TestBed.inject(PageStateService),
    toast: vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue(),
  };
}
