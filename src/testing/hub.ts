import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { HUB, type Hub } from '../app/addons/hubs/engine/hub';
import { HUB_HANDOVER, type HubHandover } from '../app/addons/hubs/engine/hub-handover';
import { HubStore } from '../app/addons/hubs/engine/hub.store';
import { memberHub } from '../app/addons/hubs/hubs';
import { BookingFromRecordLocatorService } from '../app/api/booking-from-record-locator.service';
import { appConfig } from '../app/core/config/config';
import { clock } from '../app/core/dates/clock';
import { Overlays } from '../app/core/overlays/overlays.service';
import { PageStateService } from '../app/core/page-state/page-state.service';
import { provideCore } from '../app/core/provide-core';
import { I18nService } from '../app/core/texts/i18n.service';
import { cabinOf } from '../app/seats/map/cabins';
import { renderSeat, SeatLookup } from '../app/seats/map/seat-rows';
import { SeatSegmentSession } from '../app/seats/session/seat-segment-session';
import { type AddOnPassenger, oneOf } from '../app/travel/add-ons/add-on-segment';
import { buildKey, buildReqBooking } from '../app/travel/bookings/booked-search';
import { type SampleRoute, SampleTrip } from '../app/travel/sample-trip';
import { openOtherSession, provideAnyPage, startSession, type Visitor } from './visitor';

/** The day of the family's booking. It is fixed, since aircraft and free seats differ from day to day. */
export const now = '2027-03-01T09:00:00+07:00';

/** The address at which an itinerary opens a hub. */
export const fromItinerary = '/hub?pnr=ABC123&lastname=Wijaya&promo=X';
export const refusal = { status: 400, body: { statusMessage: 'Not today.' } };

/** A choice, for `choose`. */
export const meal = (passenger: AddOnPassenger) => (passenger.mealSsrCodes = [oneOf('MLNG', 65_000)]);

export interface HubSetting {
  route?: SampleRoute;
  /** What the first passenger has already bought for the first flight. */
  held?: readonly string[];
  /** The booking is held, and the hub manages it. */
  isMade?: boolean;
  address?: string;
  /** By default, the guest or the member for whom the hub is. */
  who?: Visitor;
}

/** Prepares a hub without its screen for the sample family's booking. Needs `useAirline({ now })`. */
export async function prepareHub(hub: Hub, setting: HubSetting = {}) {
  clock.set(now);
  onTestFinished(() => clock.reset());
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), { provide: HUB, useValue: hub }, HubStore],
  });
  TestBed.inject(I18nService).init('en-US', appConfig.supportedLanguages);
  const { address = '/hub' } = setting;
  await startSession(setting.who ?? (hub.buyer === memberHub.buyer ? 'member' : 'guest'));

  const sample = TestBed.inject(SampleTrip);
  const sold = await sample.sell(setting.route);
  if (setting.held) await sample.add(sold, setting.held);
  if (setting.isMade) await sample.hold();

  const [pageState, router] = [TestBed.inject(PageStateService), TestBed.inject(Router)];
  const booking = async (): Promise<Booking> => {
    const record = TestBed.inject(BookingFromRecordLocatorService).getBookingFromState(
      sold.requestBooking.Signature,
    );
    return (await firstValueFrom(record)).bookingInfo.booking;
  };
  const booked = await booking();
  const handover: HubHandover = {
    // For a made booking, the hub only gets what an itinerary can hand over.
    ...(setting.isMade
      ? { requestBooking: buildReqBooking(booked, sold.requestBooking.Signature), isFromMyBooking: true }
      : sold),
    keySelected: buildKey(booked),
  };
  pageState.replace(HUB_HANDOVER, handover);
  await openOtherSession();
  await router.navigateByUrl(address);

  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'confirm').mockResolvedValue(true);
  vi.spyOn(overlays, 'cover').mockReturnValue(() => {});
  const store = TestBed.inject(HubStore);

  return {
    ...{ store, pageState, router, handover, booking },
    toast: vi.spyOn(overlays, 'toast').mockResolvedValue(),
    sheet: vi.spyOn(overlays, 'sheet').mockResolvedValue({}),

    /** Writes into a passenger's record and reports it, as a flow does. Segments count through both journeys. */
    choose: (segmentIndex: number, number: number, write: (passenger: AddOnPassenger) => unknown) => {
      write(store.trip()!.journeys.flatMap(({ segments }) => segments)[segmentIndex]!.passenggers[number]!);
      pageState.publishUpdate({ status: 'meals' });
    },

    /** Takes a free seat of a zone at the airline and reports it, or without a zone gives the seat up. */
    seat: async (segmentIndex: number, number: number, zone?: 'RZN' | 'JZN') => {
      const segment = store.trip()!.journeys.flatMap(({ seatSegments }) => seatSegments)[segmentIndex]!;
      const policy = { assignsAtOnce: true, cancelsZone: true, knowsFare: true, showsUnpricedSeats: true };
      const session = TestBed.runInInjectionContext(() => new SeatSegmentSession(segment, policy));
      await session.load();
      if (!zone) return session.remove(number);
      const lookup = new SeatLookup(session.seatData()!);
      const free = renderSeat(cabinOf(segment.planeType)!, lookup)
        .flat()
        .flatMap(({ cols }) => cols)
        .findLast(({ name, ssr }) => ssr === zone && lookup.availability(name) === 'Open');
      session.select(number);
      await session.choose(free!);
      pageState.publishUpdate({ status: 'seat', data: session.assigned() });
    },

    /** Returns to the hub from a later page. */
    enter: async () => {
      await router.navigateByUrl(address);
      await store.enter();
    },
  };
}

export async function openHub(hub: Hub, setting?: HubSetting) {
  const opened = await prepareHub(hub, setting);
  await opened.store.enter();
  return opened;
}

/** Every service of a booking as "segment passenger code", sorted. */
export function servicesOf({ journeys }: Pick<Booking, 'journeys'>): string[] {
  return journeys
    .flatMap(({ segments }) => segments)
    .flatMap(({ paxSSRs }, index) => paxSSRs.map((ssr) => `${index} ${ssr.passengerNumber} ${ssr.ssrCode}`))
    .sort();
}
