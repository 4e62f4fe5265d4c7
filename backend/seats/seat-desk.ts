/*
 * Sells seats on the flights that a session has booked. A request names its flight by segment key,
 * which leads to the aircraft, the cabin and the fare package that decide which seats exist and
 * what they cost. Showing a cabin also records how its prices were shown, and a later assignment
 * is checked against that record. Assigning and cancelling run inside `edit`, and a seat and its
 * SEAT fee come and go together.
 */
import type {
  AssignSeatRequest,
  SeatAvailabilityRequest,
  SeatAvailabilityResponse,
  SeatCancelRequest,
  SeatZone,
} from '../../contract/seats.ts';
import { findClass } from '../fares/booking-classes.ts';
import { chargeTypes } from '../fares/charges.ts';
import { convert, rateTo } from '../fares/currencies.ts';
import type { Inventory } from '../fares/inventory.ts';
import { refuse } from '../frame/refusal.ts';
import { type Flight, segmentKey } from '../network/timetable.ts';
import { type AssignedSeat, type Booking, nextNumber } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import { checkTraveller, servicesLike } from '../reservations/services.ts';
import { applyDiscount } from '../reservations/tier-benefits.ts';
import { type Seat, cabinOf } from './cabins.ts';
import { seatFee, zones } from './fees.ts';
import { occupantsIn, takenSeats, unseat } from './occupants.ts';

/** The last request of a session for a cabin. An assignment has a price, but no currency or kind of fare. */
interface Quote {
  currency: string;
  /**
   * Set when the cabin was requested with `ShowGender`. It allows a price of 0 for seats in zone
   * RZN.
   */
  isHerJourney: boolean;
}

/** Shows the cabins of a session's flights, and assigns and cancels their seats. */
export class SeatDesk {
  readonly #reservations: Reservations;
  readonly #inventory: Inventory;
  /**
   * By session signature. A new request replaces the earlier quote, even if it is for another
   * flight.
   */
  readonly #quotes = new Map<string, Quote>();

  constructor(reservations: Reservations, inventory: Inventory) {
    this.#reservations = reservations;
    this.#inventory = inventory;
  }

  map(request: SeatAvailabilityRequest): SeatAvailabilityResponse {
    const { Signature, SegmentSellKey, DisplayCurrencyCode: currency, ShowGender = false } = request;
    const booking = this.#reservations.current(Signature);
    const { flight, cabin, farePackage } = segmentOf(booking, SegmentSellKey);
    // Checked before the quote is stored, so a refused currency leaves the earlier quote in place.
    if (!rateTo(currency)) refuse(400, `The airline does not deal in "${currency}".`);
    this.#quotes.set(Signature, { currency, isHerJourney: ShowGender });

    const own = occupantsIn(booking, SegmentSellKey);
    // The booking's own seats are not among the taken ones. They stay in the list below and are
    // marked as held.
    const taken = this.#taken(Signature, flight, cabin);
    const seats = cabin
      .filter(({ designator }) => !taken.has(designator))
      .map(({ designator, zone }) => ({
        seatDesignator: designator,
        seatGroup: zones[zone].group,
        seatAvailability: own.has(designator) ? 'HeldForThisSession' : 'Open',
      }));
    // The fees cover every zone of the cabin, taken seats included, so a zone that is sold out
    // still shows its price.
    return {
      equipmentInfos: [{ compartments: [{ seats }] }],
      seatGroupFees: [...new Set(cabin.map(({ zone }) => zone))].map((zone) => {
        const amount = seatFee(zone, farePackage);
        const charge = { amount, foreignAmount: convert(amount, currency), foreignCurrencyCode: currency };
        return { seatGroup: zones[zone].group, serviceCharges: [charge] };
      }),
      seatByGenders: ShowGender
        ? [...taken].map(([unitDesignator, title]) => ({ unitDesignator, title }))
        : [],
    };
  }

  /** Assigns a seat, and frees the passenger's earlier one. Its zone is sold later, with the services. */
  assign(request: AssignSeatRequest): void {
    const {
      signature,
      segmentSellKey: key,
      passengerNumber: traveller,
      unitDesignator: designator,
    } = request;
    // The order of the checks decides which sentence the traveller gets: a seat that doesn't
    // exist, then an exit, another class, a taken seat, and the price last.
    const seatPassenger = (booking: Booking) => {
      const { flight, product, cabin, farePackage } = segmentOf(booking, key);
      checkTraveller(booking, traveller);
      const seat =
        cabin.find((one) => one.designator === designator) ??
        refuse(400, `This aircraft has no seat ${designator}.`);
      if (seat.isAtExit)
        refuse(400, `Seat ${designator} is at an emergency exit. Please ask for it at the check-in counter.`);
      // `onlyFor` is set on the A330 alone. There, seat 8A is for CE, so a passenger with an NR
      // fare is refused.
      if (seat.onlyFor && seat.onlyFor !== product)
        refuse(400, `Seat ${designator} is in the cabin of another class.`);
      // Worked out again now, since another session may have taken the seat after the cabin was
      // shown.
      if (this.#taken(signature, flight, cabin).has(designator))
        refuse(400, `Somebody else has just taken seat ${designator}. Please choose another one.`);

      // The passenger's own seat goes first, so choosing it again is no conflict, and a holder
      // found below must be somebody else in the booking. The refusals that follow come after this
      // change, so they rely on `edit` to drop it when the callback throws.
      unseat(booking, traveller, key);
      if (occupantsIn(booking, key).has(designator))
        refuse(400, `Another passenger of this booking has seat ${designator}.`);
      // Without a cabin shown earlier in this session, the price is expected in the booking's own
      // currency.
      const quote = this.#quotes.get(signature) ?? { currency: booking.currency, isHerJourney: false };
      const amount = agreedFee(request, seat.zone, seatFee(seat.zone, farePackage), quote);
      giveSeat(booking, { traveller, flight: key, designator }, amount);
      // The zone's service may be on the booking before the seat is, for example when a passenger
      // moves within a zone. The discount then has to be applied here, after the new seat and its
      // fee are in place.
      const [zone] = servicesLike(booking, { traveller, flight: key, code: seat.zone });
      if (zone) applyDiscount(booking, zone, 'SEAT');
    };
    this.#reservations.edit(signature, seatPassenger, request.recordLocator);
  }

  /**
   * Passenger and seat must both match. An empty seat gives undefined, which differs from
   * passenger number 0. The zone's service stays on the booking and is cancelled by a call of its
   * own.
   */
  cancel({ Signature, SegmentSellKey, PassengerNumber, UnitDesignator }: SeatCancelRequest): void {
    this.#reservations.edit(Signature, (booking) => {
      if (occupantsIn(booking, SegmentSellKey).get(UnitDesignator) !== PassengerNumber)
        refuse(400, `The passenger does not have seat ${UnitDesignator} on this flight.`);
      unseat(booking, PassengerNumber, SegmentSellKey);
    });
  }

  #taken(signature: string, flight: Flight, cabin: readonly Seat[]): Map<string, string> {
    const own = this.#reservations.current(signature);
    return takenSeats(this.#inventory, flight, cabin, own, this.#reservations.besides(signature));
  }
}

/**
 * Checks nothing: the caller must have freed the passenger's earlier seat. Even a fee of 0 gets an
 * entry. `unseat` finds that entry by traveller, flight and the code SEAT, so these have to agree
 * with the seat.
 */
export function giveSeat(booking: Booking, seat: AssignedSeat, fee: number): void {
  booking.seats.push(seat);
  booking.fees.push({
    number: nextNumber(booking.fees),
    traveller: seat.traveller,
    flight: seat.flight,
    code: 'SEAT',
    service: '',
    note: '',
    charges: [{ chargeType: chargeTypes.service, chargeCode: 'SEAT', amount: fee }],
  });
}

function segmentOf({ journeys }: Booking, key: string) {
  for (const journey of journeys)
    for (const { flight, fare } of journey.flights)
      if (segmentKey(flight) === key) {
        // A CE fare always counts as package KRV, whatever the journey's package is, so its JZN
        // and RZN seats cost nothing.
        const { product } = findClass(fare)!;
        const farePackage = product === 'CE' ? 'KRV' : journey.package;
        return { flight, product, farePackage, cabin: cabinOf(flight.aircraft, product) };
      }
  return refuse(400, 'The session does not hold this flight.');
}

/** Returns the price of a seat in rupiah. Refuses a request with another price than was shown. */
function agreedFee(
  { ssr, price, unitDesignator }: AssignSeatRequest,
  zone: SeatZone,
  fee: number,
  quote: Quote,
) {
  if (ssr && ssr !== zone) refuse(400, `Seat ${unitDesignator} is sold as "${zone}", not as "${ssr}".`);
  // An empty `ssr` marks a seat that comes with the dining experience. It must be offered at 0,
  // and any other price is refused below.
  const isDining = !ssr;
  if (price === 0 && (isDining || (quote.isHerJourney && zone === 'RZN'))) return 0;
  // Compared in the currency that was shown: 75,000 rupiah is 4.62 in USD, and the request must
  // name exactly that amount. The fee returned for the booking stays in rupiah.
  const asked = isDining ? 0 : convert(fee, quote.currency);
  if (price !== asked) refuse(400, `Seat ${unitDesignator} costs ${quote.currency} ${asked}, not ${price}.`);
  return fee;
}
