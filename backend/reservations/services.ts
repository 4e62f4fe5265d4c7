import type { AvailableSsr, SegmentSsrRequest, SsrSegment, SsrSellSegment } from '../../contract/addons.ts';
import { seatZoneSchema } from '../../contract/seats.ts';
import { type Charge, chargeTypes, sum } from '../fares/charges.ts';
import { convert } from '../fares/currencies.ts';
import { refuse } from '../frame/refusal.ts';
import { departs, type Flight } from '../network/timetable.ts';
import { type Booking, type SoldService, findFlight, nextNumber } from './booking.ts';
import { listPrice, priceFor } from './service-prices.ts';
import { Stock } from './service-stock.ts';
import { type Service, findService, servicesOn } from './service-table.ts';
import { type CardHolder, grantDiscount } from './tier-benefits.ts';

/** What offers and sales depend on, apart from the booking. */
export interface Counter {
  /** The other bookings, which share the stock. */
  others: readonly Booking[];
  isMember: boolean;
  /** Flights that left before this instant offer nothing more. */
  now: number;
  /** Present where a sale asks for the tier's discounts. */
  holder?: CardHolder;
}

/** What a flight offers. */
export function serviceOffers(
  booking: Booking,
  { SegmentSellKey, DisplayCurrencyCode = 'IDR' }: SegmentSsrRequest,
  { others, isMember, now }: Counter,
  list?: Service['list'],
): SsrSegment[] {
  const flight = flightIn(booking, SegmentSellKey);
  const stock = new Stock(flight, [booking, ...others]);
  const availablePaxSsrList = (departs(flight) > now ? servicesOn(flight) : [])
    .filter((service) => !list || service.list === list)
    .map((service) => ({
      ssrCode: service.code,
      ssrName: service.name,
      available: Math.max(0, stock.left(service)),
      ...asPrice(service, listPrice(service, flight, booking, isMember), DisplayCurrencyCode),
    }));
  return [{ segmentSellKey: SegmentSellKey, availablePaxSsrList }];
}

/** Sells services to passengers; each is charged to its passenger as a fee of its own. */
export function sellServices(
  booking: Booking,
  segments: SsrSellSegment[],
  { others, isMember, now, holder }: Counter,
): void {
  const before = structuredClone(booking);
  for (const { SegmentSellKey, sellByOtherSsrs } of segments) {
    const flight = flightIn(booking, SegmentSellKey);
    if (departs(flight) <= now) refuse(400, 'This flight has left already.');
    const stock = new Stock(flight, [booking, ...others]);
    for (const { PassengerNumber, SsrCode, FeeNote } of sellByOtherSsrs) {
      checkTraveller(booking, PassengerNumber);
      const service = findService(SsrCode) ?? refuse(400, `There is no service "${SsrCode}".`);
      if (!service.offered(flight)) refuse(400, `${service.name} is not offered on this flight.`);
      if (service.isUnpriced) refuse(400, `${service.name} is not on sale yet.`);
      // A passenger sits in one zone.
      if (isZone(SsrCode)) dropZone(booking, PassengerNumber, SegmentSellKey);
      const sold = {
        traveller: PassengerNumber,
        flight: SegmentSellKey,
        code: SsrCode,
        note: `${FeeNote ?? ''}`,
      };
      const pieces = SsrCode === 'WRPZ' ? Number(sold.note || 1) : 1;
      if (!Number.isInteger(pieces) || pieces < 1) refuse(400, `"${sold.note}" is no number of pieces.`);
      stock.take(service, pieces);
      for (let piece = 0; piece < pieces; piece++)
        add(
          booking,
          sold,
          service,
          priceFor(service, PassengerNumber, flight, { booking, before, isMember }),
        );
      if (holder) grantDiscount(booking, booking.services.at(-1)!, service, holder);
    }
  }
}

export function checkTraveller({ travellers }: Booking, number: number): void {
  if (!travellers[number]) refuse(400, `There is no passenger number ${number}.`);
}

/** A passenger's services of one code on one flight. On the wire they are numbered in this order, from 1. */
export function servicesLike(
  { services }: Booking,
  { traveller, flight, code }: Pick<SoldService, 'traveller' | 'flight' | 'code'>,
): SoldService[] {
  return services.filter((one) => one.traveller === traveller && one.flight === flight && one.code === code);
}

/** Cancels one service of a passenger, with its fee. */
export function cancelService(
  booking: Booking,
  wanted: Pick<SoldService, 'traveller' | 'flight' | 'code'> & { number: number },
): void {
  // A seat is assigned at once, but its zone is only sold with the other add-ons. So the zone that is
  // cancelled with a seat may not be sold yet, or may still be that of an earlier seat.
  if (isZone(wanted.code)) return dropZone(booking, wanted.traveller, wanted.flight);
  const service = servicesLike(booking, wanted)[wanted.number - 1];
  remove(booking, service ?? refuse(400, `The passenger has no service "${wanted.code}" on this flight.`));
}

/** Sets the amount of a fee. A lower amount is reached by a discount. */
export function overrideFee(booking: Booking, traveller: number, number: number, amount: number): void {
  const fee = booking.fees.find((one) => one.traveller === traveller && one.number === number);
  if (!fee) refuse(400, `Passenger ${traveller} has no fee number ${number}.`);
  const charged = fee.charges.filter(({ chargeType }) => chargeType !== chargeTypes.discount);
  const difference = sum(charged) - amount;
  const chargeCode = charged[0]!.chargeCode;
  fee.charges =
    difference > 0
      ? [...charged, { chargeType: chargeTypes.discount, chargeCode, amount: difference }]
      : [{ ...charged[0]!, amount }];
}

export function feeCodeOf(code: string): string {
  return findService(code)?.feeCode ?? code;
}

function add(booking: Booking, sold: Omit<SoldService, 'number'>, service: Service, amount: number): void {
  // A service and its fee share a number.
  const number = nextNumber(booking.fees);
  const charges: Charge[] = [{ chargeType: chargeTypes.service, chargeCode: service.chargeCode, amount }];
  booking.services.push({ ...sold, number });
  booking.fees.push({ ...sold, number, code: service.feeCode, service: service.code, charges });
}

function remove(booking: Booking, service: SoldService): void {
  booking.services = booking.services.filter((one) => one !== service);
  booking.fees = booking.fees.filter(({ number }) => number !== service.number);
}

export function isZone(code: string): boolean {
  return seatZoneSchema.safeParse(code).success;
}

function dropZone(booking: Booking, traveller: number, flight: string): void {
  const zone = booking.services.find(
    (one) => one.traveller === traveller && one.flight === flight && isZone(one.code),
  );
  if (zone) remove(booking, zone);
}

function flightIn(booking: Booking, key: string): Flight {
  return findFlight(booking, key) ?? refuse(400, 'The session does not hold this flight.');
}

function asPrice(service: Service, price: number, currency: string): Pick<AvailableSsr, 'price' | 'paxFees'> {
  const { code, feeCode, isUnpriced } = service;
  const ticketCode = /^(XB|FB)/.test(code) ? 'BAG' : code;
  const charge = { amount: price, foreignAmount: convert(price, currency), ticketCode };
  return { price, paxFees: isUnpriced ? [] : [{ feeCode, bookingServiceCharges: [charge] }] };
}
