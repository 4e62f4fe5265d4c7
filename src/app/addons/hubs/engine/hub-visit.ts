import type { SsrSellRequest } from 'contract/addons';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import type { AddOnUpdateEvent } from '../../../core/page-state/page-state.service';
import { isOpen } from '../../../travel/bookings/allowance';
import { isPaid } from '../../../travel/bookings/made-booking';
import type { SeatAssignment } from '../../../travel/seats/seat-segment';
import type { AddOnTrip, InsuranceProduct } from '../../flows/frame/add-on-trip';
import { type Answers, buildTrip } from './build-trip';
import { carryOver } from './carry-over';
import type { Hub, HubQuery } from './hub';
import { hasFlexibleBundle, type HubHandover } from './hub-handover';
import { holdsInsurance, standardPremium } from './insurance';
import { OwnSales } from './own-sales';
import { updateSeatData } from './seats';
import { SetAside } from './set-aside';
import type { Facts } from './sync/rule';
import { type Sync, syncMyBooking } from './sync/sync';

/** One booking in a hub, from the first entry on: what the airline has said of it, and what has been chosen. */
export class HubVisit {
  trip: AddOnTrip;
  stations: JourneyStationDetail[] = [];
  priceDex?: number;
  /** The way back from the trip summary leads to the bare address. */
  query: HubQuery = {};
  /** A seat has been taken or given up, if only a free one. Payment keeps that; without it, it is lost. */
  isChanged = false;
  /** At the last sync, a seat included a lounge that was chosen. */
  hasIncludedLounge = false;
  /** The last tap on "Payment", which may still be at work. */
  payment?: Promise<unknown>;
  /** What the last taps on "Payment" have sold. */
  readonly sales = new OwnSales();

  #answers: Answers;
  /** The insurance flow has last reported a product, held or new. */
  #wantsInsurance = false;
  readonly #lounges = new SetAside('loungeSsr');
  readonly #swabTests = new SetAside('pcrSwabSsr');

  constructor(
    readonly hub: Hub,
    readonly handover: HubHandover,
    answers: Answers,
  ) {
    this.#answers = answers;
    this.trip = buildTrip(hub, handover, answers);
  }

  /** A flight has left since. With its extras, the whole sale would be refused. */
  get hasClosed(): boolean {
    const { journeys } = this.trip.booking.bookingInfo.booking;
    return this.trip.journeys.some(({ index }) => !isOpen(journeys[index]!));
  }

  /**
   * Builds the records anew on a booking that has just been read. Newer offers would lack what this visit has taken.
   * Answers whether the booking has gained what can't be taken back.
   */
  reread(record: BookingRecord): boolean {
    const before = this.trip;
    const { rest, gained } = this.sales.without(
      record.bookingInfo.booking,
      before.booking.bookingInfo.booking,
    );
    this.#answers = { ...this.#answers, booking: { ...record, bookingInfo: { booking: rest } } };
    this.trip = buildTrip(this.hub, this.handover, this.#answers);
    this.trip.sold = this.sales.pieces;
    carryOver(before, this.trip, gained);
    return gained.length > 0;
  }

  /** The catalogues come while a flow may be open, so the records stay the ones that it writes into. */
  addCatalogues(catalogues: Pick<Answers, 'diningMenus' | 'souvraMenu' | 'insurance'>): void {
    this.#answers = { ...this.#answers, ...catalogues };
    const { journeys, takeOutMeals, souvraMenu, insurance } = buildTrip(
      this.hub,
      this.handover,
      this.#answers,
    );
    const wanted = this.trip.insurance.chosen;
    Object.assign(this.trip, { takeOutMeals, souvraMenu, insurance });
    this.#chooseInsurance(wanted);

    this.trip.journeys.forEach((journey) => {
      const { diningMenu, segments } = journeys.find(({ index }) => index === journey.index) ?? journey;
      journey.diningMenu = diningMenu;
      // Only the menu tells which of a passenger's codes are dishes.
      journey.segments.forEach(({ passenggers }, segmentIndex) =>
        passenggers.forEach((passenger, index) => {
          const { dexSsrCodes, dexSsrCodesTemp } = segments[segmentIndex]!.passenggers[index]!;
          if (dexSsrCodes.length) Object.assign(passenger, { dexSsrCodes, dexSsrCodesTemp });
        }),
      );
    });
  }

  /** Seats and insurance come with the report. All else the flow has written into the records. */
  take({ status, data }: AddOnUpdateEvent): void {
    const list: unknown[] = [data].flat().filter(Boolean);
    if (status === 'seat') {
      updateSeatData(this.trip, list as SeatAssignment[]);
      this.isChanged ||= list.length > 0;
    }
    if (status !== 'insurance') return;
    this.#wantsInsurance = list.length > 0;
    // A page that knows only one insurance just says yes to it.
    this.#chooseInsurance(data === true ? [{ code: 'INS' }] : (list as InsuranceProduct[]));
  }

  sync(corporateBag: Facts['corporateBag']): Sync {
    const { hub, trip, handover, priceDex } = this;
    if (hub.includedLounge) this.hasIncludedLounge = this.#lounges.update(trip);
    if (hub.includedLounge === 'dropped') this.#lounges.forget();
    this.#swabTests.update(trip);
    return syncMyBooking(hub.rules, { trip, handover, priceDex, corporateBag });
  }

  /** The booking is paid, and stays as it was made. */
  isSettled({ ssrSegments }: Sync): boolean {
    const { booking, isFromMyBooking } = this.trip;
    return isFromMyBooking && !this.isChanged && !ssrSegments.length && isPaid(booking.bookingInfo.booking);
  }

  /** What the sale says of the choices, beside its segments. */
  get saleFields() {
    const { chosen } = this.trip.insurance;
    const hasProducts = this.hub.insurance.sells === 'products';
    const { booking } = this.trip.booking.bookingInfo;
    const IsInsurance = hasProducts
      ? this.#wantsInsurance
      : chosen.length > 0 || holdsInsurance(booking, 'INS');
    return {
      IsInsurance,
      IncAmount: !IsInsurance ? 0 : hasProducts ? standardPremium : (chosen[0]?.price ?? 0),
      ...(this.hub.knowsBundles && hasFlexibleBundle(this.handover) && { BundlingProductCode: 'BPX' }),
    } satisfies Partial<SsrSellRequest>;
  }

  /** What the booking holds can't be taken back here, and what this hub doesn't offer can't be chosen. */
  #chooseInsurance(wanted: readonly Pick<InsuranceProduct, 'code'>[]): void {
    const { insurance, booking } = this.trip;
    const held = insurance.products.filter(({ code }) => holdsInsurance(booking.bookingInfo.booking, code));
    const offered = wanted.flatMap(({ code }) =>
      insurance.products.filter((product) => product.code === code),
    );
    insurance.chosen = [...new Set([...held, ...offered])];
  }
}
