import type { SsrSellRequest } from 'contract/addons';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import type { AddOnUpdateEvent } from '../../../core/page-state/page-state.service';
import { isOpen } from '../../../travel/bookings/allowance';
import { isPaid } from '../../../travel/bookings/made-booking';
import type { SeatAssignment } from '../../../travel/seats/seat-segment';
import type { AddOnTrip, InsuranceProduct } from '../../flows/frame/add-on-trip';
import { type Answers, buildTrip } from './build-trip';
import { carryOver } from './carry-over';
import type { Hub } from './hub';
import { hasFlexibleBundle, type HubHandover } from './hub-handover';
import { holdsInsurance, standardPremium } from './insurance';
import { OwnSales } from './own-sales';
import { type Seats, seatsOf, updateSeatData } from './seats';
import { IncludedServices } from './included-services';
import type { SyncInput } from './sync/rule';
import { type Sync, syncMyBooking } from './sync/sync';

/** One booking in a hub, from the first entry on: the airline's answers about it, and the choices. */
export class HubVisit {
  trip: AddOnTrip;
  stations: JourneyStationDetail[] = [];
  priceDex?: number;
  /** At the last sync, a seat included a lounge that was chosen. */
  hasIncludedLounge = false;
  /** The last tap on "Payment", which may still be running. */
  payment?: Promise<unknown>;
  /** What the last taps on "Payment" have sold. */
  readonly sales = new OwnSales();

  readonly #seatsBefore: Seats;
  #wasReseated = false;
  #answers: Answers;
  /** Whether the last report of the insurance flow contained a product, held or new. */
  #wantsInsurance = false;
  readonly #lounges = new IncludedServices('loungeSsr');
  readonly #swabTests = new IncludedServices('pcrSwabSsr');

  constructor(
    readonly hub: Hub,
    readonly handover: HubHandover,
    answers: Answers,
  ) {
    this.#answers = answers;
    this.trip = buildTrip(hub, handover, answers);
    this.#seatsBefore = seatsOf(this.trip);
  }

  /** Whether a seat was taken or given up, even a free one. Without going on to payment, the change is lost. */
  get isReseated(): boolean {
    const isOther = ([place, seat]: [string, string | null]) => seat !== this.#seatsBefore.get(place);
    return this.#wasReseated || [...seatsOf(this.trip)].some(isOther);
  }

  /** Whether a journey has closed since. The airline would refuse a sale with extras for it. */
  get hasClosed(): boolean {
    const { journeys } = this.trip.booking.bookingInfo.booking;
    return this.trip.journeys.some(({ index }) => !isOpen(journeys[index]!));
  }

  /**
   * Rebuilds the records from a booking that was just read, but with the first offers: newer ones lack what
   * this visit has taken. Returns whether the booking has gained extras that can't be taken back.
   */
  reread(record: BookingRecord): boolean {
    const before = this.trip;
    // The new trip leaves out a journey that has closed since.
    this.#wasReseated = this.isReseated;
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

  /** Adds the catalogues to the existing records, since a flow may be open and write into them. */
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

  /** Takes over seats and insurance from a flow's report. All else is already in the records. */
  take({ status, data }: AddOnUpdateEvent): void {
    const list: unknown[] = [data].flat().filter(Boolean);
    if (status === 'seat') updateSeatData(this.trip, list as SeatAssignment[]);
    if (status !== 'insurance') return;
    this.#wantsInsurance = list.length > 0;
    // A page with only one insurance reports `true` for it.
    this.#chooseInsurance(data === true ? [{ code: 'INS' }] : (list as InsuranceProduct[]));
  }

  sync(corporateBag: SyncInput['corporateBag']): Sync {
    const { hub, trip, handover, priceDex } = this;
    if (hub.includedLounge) this.hasIncludedLounge = this.#lounges.update(trip);
    if (hub.includedLounge === 'dropped') this.#lounges.forget();
    this.#swabTests.update(trip);
    return syncMyBooking(hub.rules, { trip, handover, priceDex, corporateBag });
  }

  /** Whether nothing has to be paid: the booking is paid, and nothing was changed or added. */
  isSettled({ ssrSegments }: Sync): boolean {
    const { booking, isFromMyBooking } = this.trip;
    return isFromMyBooking && !this.isReseated && !ssrSegments.length && isPaid(booking.bookingInfo.booking);
  }

  /** The fields of the sale that follow from the choices, apart from its segments. */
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

  /** Chooses what the booking holds, which can't be taken back, and what is wanted and offered. */
  #chooseInsurance(wanted: readonly Pick<InsuranceProduct, 'code'>[]): void {
    const { insurance, booking } = this.trip;
    const held = insurance.products.filter(({ code }) => holdsInsurance(booking.bookingInfo.booking, code));
    const offered = wanted.flatMap(({ code }) =>
      insurance.products.filter((product) => product.code === code),
    );
    insurance.chosen = [...new Set([...held, ...offered])];
  }
}
