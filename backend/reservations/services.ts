import type { AvailableSsr, SsrSegment, SsrSellSegment } from '../../contract/addons.ts';
import { seatZoneSchema } from '../../contract/seats.ts';
import { type Charge, chargeTypes, sum } from '../fares/charges.ts';
import { convert } from '../fares/currencies.ts';
import { refuse } from '../frame/refusal.ts';
import type { Flight } from '../network/timetable.ts';
import { type Booking, type SoldService, findFlight, nextNumber } from './booking.ts';
import { type Service, findService, priceOn, servicesOn } from './service-table.ts';

/** What the flights of a segment's or a journey's sell key offer. */
export function serviceOffers(
  booking: Booking,
  key: string,
  currency: string,
  kind?: Service['kind'],
): SsrSegment[] {
  return key.split('^').map((segmentSellKey) => {
    const flight = flightIn(booking, segmentSellKey);
    const services = servicesOn(flight).filter((service) => !kind || service.kind === kind);
    return {
      segmentSellKey,
      availablePaxSsrList: services.map((service) => asOffer(service, flight, currency)),
    };
  });
}

/** Sells services to passengers; each is charged to its passenger as a fee of its own. */
export function sellServices(booking: Booking, segments: SsrSellSegment[]): void {
  for (const { SegmentSellKey, sellByOtherSsrs } of segments) {
    const flight = flightIn(booking, SegmentSellKey);
    for (const { PassengerNumber, SsrCode, FeeNote } of sellByOtherSsrs) {
      if (!booking.travellers[PassengerNumber])
        refuse(400, `There is no passenger number ${PassengerNumber}.`);
      const service = findService(SsrCode);
      if (!service) refuse(400, `There is no service "${SsrCode}".`);
      // A passenger sits in one zone.
      if (isZone(SsrCode)) dropZone(booking, PassengerNumber, SegmentSellKey);
      const note = `${FeeNote ?? ''}`;
      const held = booking.services.filter(
        ({ traveller, code, flight }) =>
          traveller === PassengerNumber && code === SsrCode && flight === SegmentSellKey,
      );
      // Wrapping names the pieces wanted in all: those wrapped already are paid for.
      const pieces = SsrCode === 'WRPZ' ? Math.max(0, Number(note || 1) - held.length) : 1;
      for (let piece = 0; piece < pieces; piece++)
        add(
          booking,
          { traveller: PassengerNumber, flight: SegmentSellKey, code: SsrCode, note },
          service,
          flight,
        );
    }
  }
}

/** Takes one service off a passenger, its fee included. */
export function cancelService(
  booking: Booking,
  wanted: Pick<SoldService, 'traveller' | 'flight' | 'code'> & { number: number },
): void {
  const matches = ({ traveller, flight, code }: SoldService) =>
    traveller === wanted.traveller && flight === wanted.flight && code === wanted.code;
  // Some screens count the services of one code from 1 instead of sending the number.
  const service =
    booking.services.find((one) => matches(one) && one.number === wanted.number) ??
    booking.services.find(matches);
  if (service) remove(booking, service);
  // A seat is the passenger's at once, its zone only with the sale of the add-ons: both are cancelled together.
  else if (!isZone(wanted.code)) refuse(400, `The passenger has no service "${wanted.code}" on this flight.`);
}

/** Sets what a passenger pays for a fee: the airline's own discount makes up the difference. */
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

function add(booking: Booking, sold: Omit<SoldService, 'number'>, service: Service, flight: Flight): void {
  // A service and its fee share a number.
  const number = nextNumber(booking.fees);
  const charges: Charge[] = [
    { chargeType: chargeTypes.service, chargeCode: service.chargeCode, amount: priceOn(service, flight) },
  ];
  booking.services.push({ ...sold, number });
  booking.fees.push({ ...sold, number, code: service.feeCode, service: service.code, charges });
}

function remove(booking: Booking, service: SoldService): void {
  booking.services = booking.services.filter((one) => one !== service);
  booking.fees = booking.fees.filter(({ number }) => number !== service.number);
}

function isZone(code: string): boolean {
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

function asOffer(service: Service, flight: Flight, currency: string): AvailableSsr {
  const { code, name, stock, feeCode, kind } = service;
  const price = priceOn(service, flight);
  const foreignAmount = convert(price, currency);
  const ticketCode = kind === 'bag' ? 'BAG' : code;
  return {
    ssrCode: code,
    ssrName: name,
    available: stock,
    price,
    paxFees: [{ feeCode, bookingServiceCharges: [{ amount: price, foreignAmount, ticketCode }] }],
  };
}
