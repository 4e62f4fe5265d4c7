/*
 * Makes random bookings against the local airline backend and checks that the app's price
 * breakdown agrees with the airline's total. The wishes are drawn first, book() carries them out
 * step by step as a guest would, and checked() compares sums and lines. Each booking starts its
 * own airline and guest, so runs do not affect one another. A second test books as much as it can,
 * to show which charge groups these bookings never reach.
 */
import type { SsrAvailabilityResponse } from 'contract/addons';
import type { AvailabilitySchedule, AvailableFare, AvailableJourney } from 'contract/availability';
import type { BookedSegment, Booking } from 'contract/reservation';
import type { SeatAvailabilityResponse, SeatZone } from 'contract/seats';
import type { Sent } from 'contract/sent';
import * as fc from 'fast-check';
import { zones } from '../../../../../backend/seats/fees';
import { airlineOnMonday, daysAhead, traveller } from '../../../../../backend/testing/traveller';
import { sumOf } from './amounts';
import { groupNames } from './charge-groups';
import { type FinalPriceEntry, priceBreakdown } from './final-price';
import { journeyRows } from './price-rows';

// The app sorts a booking's charges by its own tables; the airline simply adds them up. Both must arrive at one sum.

/** A number by which `pick` chooses from a list, however long that is. */
const any = fc.nat(9999);
/**
 * Wraps round the list, so number 7 picks index 2 of five items. The list must not be empty: the
 * result would be undefined, which the assertion hides.
 */
const pick = <Item>(items: readonly Item[], number: number) => items[number % items.length]!;

/**
 * Journeys, services and seats are drawn as bare numbers because the lists they choose from are
 * known only once the airline answers. Infants are cut to the number of adults, so 1 adult and 3
 * infants become 1 and 1. The size "max" lets the add-ons grow to all 24 instead of staying few.
 */
const wishes = fc.record({
  party: fc
    .record({
      Adult: fc.integer({ min: 1, max: 3 }),
      Child: fc.nat(2),
      Elderly: fc.nat(2),
      Infant: fc.nat(3),
    })
    .map((party) => ({ ...party, Infant: Math.min(party.Infant, party.Adult) })),
  route: fc.constantFrom('CGK-DPS', 'SUB-CGK', 'CGK-SIN', 'KNO-DPS', 'HLP-YIA', 'SUB-LOP'),
  days: fc.integer({ min: 20, max: 200 }),
  Trip: fc.constantFrom('OneWay', 'RoundTrip'),
  journey: any,
  cabin: fc.constantFrom('regular', 'bundle', 'premium'),
  PromoCode: fc.constantFrom('', 'TERBANG10', 'MEM30'),
  addOns: fc.array(fc.record({ flight: any, passenger: any, service: any }), { maxLength: 24, size: 'max' }),
  seats: fc.array(fc.record({ flight: any, seat: any, withZone: fc.boolean() }), { maxLength: 3 }),
  /** A fee that the airline lowers, as for a member's tier. */
  waived: fc.option(any),
});
type Wishes = typeof wishes extends fc.Arbitrary<infer Value> ? Value : never;
type Traveller = Awaited<ReturnType<typeof traveller>>;

it('comes to what the airline asks, and its lines to its sub-totals', async () => {
  await fc.assert(
    fc.asyncProperty(wishes, async (wished) => {
      // The entries are dropped here because a property may return only a boolean or nothing.
      await checked(wished);
    }),
    { numRuns: 80 },
  );
});

// Random bookings rarely contain what only few flights sell.
it('does so with all that the airline sells', async () => {
  // Service numbers 0 to 63 reach each service on offer as long as a flight sells no more than 64,
  // and later numbers wrap round. The same number spreads the services over the passengers.
  const everything = {
    party: { Adult: 2, Child: 1, Elderly: 1, Infant: 2 },
    days: 60,
    Trip: 'RoundTrip',
    journey: 0,
    PromoCode: 'TERBANG10',
    addOns: [0, 1].flatMap((flight) =>
      Array.from({ length: 64 }, (_, service) => ({ flight, passenger: service, service })),
    ),
    seats: [0, 100].map((seat) => ({ flight: 0, seat, withZone: true })),
    waived: null,
  } satisfies Partial<Wishes>;
  // Outside a property a failed fc.pre is an ordinary error, so a missing fare or a refused seat
  // fails this test where the random one would just draw again.
  const journeys = [
    ...(await checked({ ...everything, route: 'CGK-DPS', cabin: 'regular' })),
    ...(await checked({ ...everything, route: 'CGK-DPS', cabin: 'premium' })),
    ...(await checked({ ...everything, route: 'HLP-YIA', cabin: 'regular' })),
  ];

  // The local airline has no fare for Comfortia seats, no tax on rapid tests, and gives Swivora for nothing.
  const neverCharged = groupNames.filter((group) => !journeys.some((journey) => journey[group].sum));
  // The exact list, in the order of groupNames, fails in both directions: when a new group is
  // never charged in these bookings, and when one of these five begins to be.
  expect(neverCharged).toEqual(['seatPES', 'rapidTax', 'bpx', 'bpt', 'psx']);
});

/** Books as wished, and compares the breakdown with the airline's total. */
async function checked(wished: Wishes): Promise<FinalPriceEntry[]> {
  const { booking, seatsWithoutZone } = await book(wished);
  const breakdown = priceBreakdown(booking.journeys, booking.passengers);
  const { Adult: totalAdt, Child: totalChd, Elderly: totalSrc, Infant: totalInf } = wished.party;
  // Only the named fields are compared; the prices follow below.
  expect(breakdown).toMatchObject({
    totalAdt,
    totalChd,
    totalSrc,
    totalInf,
    isCrestline: wished.cabin === 'premium',
  });

  // A seat belongs to no group until its zone is sold with it, which the extras step does before any payment.
  const subTotals = sumOf(breakdown.finalPrice, ({ sub_total }) => sub_total);
  // For a seat of 75 sold without its zone the airline asks 75 that the breakdown leaves out, so
  // that price is taken off first.
  expect(subTotals).toBe(booking.bookingSum.totalCost - seatsWithoutZone);

  for (const journey of breakdown.finalPrice) {
    expect(journey.adt.promo > 0).toBe(!!wished.PromoCode);
    expect(journey.inf.fare > 0).toBe(totalInf > 0);
    const lines = journeyRows(journey, breakdown).flatMap((row) => row.lines);
    // Shares of a package or class price are divided by heads and multiplied again, which can
    // leave fractions, so the lines need only come close. Lines without a price count as 0.
    expect(sumOf(lines, ({ amount = 0 }) => amount)).toBeCloseTo(journey.sub_total);
  }
  return breakdown.finalPrice;
}

/**
 * The order matters: fares are sold before passengers are added, and extras need both. The booking
 * is fetched again at the end, since the first copy knows nothing of the extras, seats or waiver.
 */
async function book(wished: Wishes): Promise<{ booking: Booking; seatsWithoutZone: number }> {
  const { party, route, days, Trip, PromoCode } = wished;
  const airline = airlineOnMonday();
  const guest = await traveller(airline);
  const ReturnDate = daysAhead(airline, days + 4);
  const schedules = await guest.search(route, daysAhead(airline, days), party, {
    Trip,
    ReturnDate,
    PromoCode,
  });
  const chosen = schedules.map((schedule) => choose(schedule, wished));
  // One entry for each direction, joined by dots, with fares and journeys in the same order.
  const BookingInfo = [
    chosen.map(({ fareKey }) => fareKey).join('.'),
    chosen.map(({ journey }) => journey.journeySellKey).join('.'),
  ];
  await guest.sell([], party, { PromoCode, BookingInfo });
  await guest.addPassengers(party);

  const { journeys, paxCount } = await guest.booking();
  const flights = journeys.flatMap(({ segments }) => segments);
  for (const { flight, passenger, service } of wished.addOns) {
    const segment = pick(flights, flight);
    // The offer is asked for anew before each sale, so a service no longer available is not
    // picked.
    await sell(guest, segment, passenger % paxCount, pick(await offered(guest, segment), service));
  }
  let seatsWithoutZone = 0;
  // The position in the list is the passenger number. Cutting the list to the passenger count
  // gives each seat a different, existing passenger.
  for (const [passenger, { flight, seat, withZone }] of wished.seats.slice(0, paxCount).entries()) {
    const { zone, price } = await seatPassenger(guest, pick(flights, flight), passenger, seat);
    if (withZone) await sell(guest, pick(flights, flight), passenger, zone);
    else seatsWithoutZone += price;
  }
  // Compared with null because 0 is a valid number to pick by.
  if (wished.waived !== null) await waive(guest, wished.waived);
  return { booking: await guest.booking(), seatsWithoutZone };
}

const cabins = {
  regular: (fare: AvailableFare) => fare.productClass === 'NR' && !fare.bundlingCode,
  bundle: (fare: AvailableFare) => !!fare.bundlingCode,
  premium: (fare: AvailableFare) => fare.productClass === 'CE',
};

/**
 * Infants need no seat and are left out of the count. A journey qualifies only if each of its
 * segments has a fare of the wished cabin with enough seats left; otherwise its keys contain
 * undefined. With no such journey, fc.pre discards the run. The keys of connecting flights are
 * joined by "^".
 */
function choose({ journeys }: AvailabilitySchedule, { party, cabin, journey }: Wishes) {
  const seats = party.Adult + party.Child + party.Elderly;
  const faresOf = ({ segments }: AvailableJourney) =>
    segments.map(
      ({ fares }) => fares.find((fare) => cabins[cabin](fare) && fare.seatLeft >= seats)?.fareSellKey,
    );
  const free = journeys.filter((one) => faresOf(one).every(Boolean));
  fc.pre(free.length > 0);
  return { journey: pick(free, journey), fareKey: faresOf(pick(free, journey)).join('^') };
}

/** All that a flight sells, but the zones: they come with a seat. */
async function offered({ ask, Signature }: Traveller, { segmentSellKey }: BookedSegment): Promise<string[]> {
  const question = { Signature, SegmentSellKey: segmentSellKey, DisplayCurrencyCode: 'IDR' };
  const { ssrSegments } = await ask<Sent<SsrAvailabilityResponse>>(
    '/api/booking/GetSsrAvailability',
    question,
  );
  // Services without a fee are skipped along with those sold out.
  return ssrSegments[0]!.availablePaxSsrList
    .filter(({ ssrCode, paxFees, available }) => paxFees?.length && available && !(ssrCode in zones))
    .map(({ ssrCode }) => ssrCode);
}

function sell(
  { sellExtras }: Traveller,
  { segmentSellKey }: BookedSegment,
  PassengerNumber: number,
  SsrCode: string,
) {
  return sellExtras([segmentSellKey], [{ PassengerNumber, SsrCode }]);
}

async function seatPassenger(
  { ask, Signature, takeSeat }: Traveller,
  { segmentSellKey }: BookedSegment,
  passengerNumber: number,
  number: number,
) {
  const { equipmentInfos, seatGroupFees } = await ask<SeatAvailabilityResponse>(
    '/api/booking/GetSeatAvaibility',
    {
      ...{ Signature, SegmentSellKey: segmentSellKey, DisplayCurrencyCode: 'IDR' },
      ...{ IsBundling: false, IsPackage: false, SeatType: 1 },
    },
  );
  const { seatDesignator, seatGroup } = pick(equipmentInfos[0]!.compartments[0]!.seats, number);
  // The price hangs on the seat's group, not on the seat, and the zone sold with it is the one
  // whose group matches.
  const price = seatGroupFees.find((fee) => fee.seatGroup === seatGroup)!.serviceCharges[0]!.amount;
  const zone = (Object.keys(zones) as SeatZone[]).find((code) => zones[code].group === seatGroup)!;
  const seat = { segmentSellKey, passengerNumber, unitDesignator: seatDesignator, ssr: zone, price };
  // The seat may be at an exit, in another class, or a companion's.
  await takeSeat(seat).catch(() => fc.pre(false));
  return { zone, price };
}

async function waive(guest: Traveller, number: number): Promise<void> {
  // Only fees with an ssrCode can be picked. A net amount of 0 lowers the chosen one to nothing,
  // and a booking without such fees stays as it is.
  const fees = (await guest.booking()).passengers.flatMap(({ passengerNumber, passengerFees }) =>
    passengerFees
      .filter(({ ssrCode }) => ssrCode)
      .map(({ feeNumber }) => ({ passengerNo: passengerNumber, feeNo: feeNumber })),
  );
  if (!fees.length) return;
  const waiver = { ...pick(fees, number), signature: guest.Signature, currencyCode: 'IDR', netAmount: 0 };
  await guest.ask('/api/booking/OverrideFee', waiver);
}
