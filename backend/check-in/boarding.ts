/*
 * Gathers what a boarding pass says from the booking's record, for one traveller on one leg. The
 * traveller is found by name and the leg by its key; lift status, cabin, seat and sequence number
 * then come from the segment around that leg. A request that names an infant gets the infant as
 * holder, but with the check-in of the adult it travels with.
 */
import type { BoardingBarcodeRequest } from '../../contract/boarding-pass.ts';
import type { CheckinName } from '../../contract/check-in.ts';
import type { BookedLeg } from '../../contract/reservation.ts';
import { refuse } from '../frame/refusal.ts';
import type { Booking, Traveller } from '../reservations/booking.ts';
import { liftStatuses } from '../reservations/lift.ts';
import { recordOf } from '../reservations/record.ts';
import type { Boarding } from './barcode.ts';
import { travellerNamed } from './check-in-desk.ts';

/** Finds the data of a boarding pass. Refuses passengers who aren't checked in, or have boarded already. */
export function boardingOf(booking: Booking, request: BoardingBarcodeRequest, now: number): Boarding {
  const traveller = travellerNamed(booking, request.Name);
  const isTheirs = ({ passengerNumber }: { passengerNumber: number }) => passengerNumber === traveller.number;
  // Pairs each leg with its segment before searching, because the key identifies a leg while
  // check-in and seats are recorded for the segment.
  const { segment, leg } =
    recordOf(booking, now)
      .bookingInfo.booking.journeys.flatMap(({ segments }) => segments)
      .flatMap((segment) => segment.legs.map((leg) => ({ segment, leg })))
      .find(({ leg }) => legKey(leg) === request.segmentSellKey) ??
    refuse(400, 'This leg is not on the booking.');

  const { liftStatus, boardingSequence } = segment.paxSegments.find(isTheirs)!;
  if (liftStatuses[liftStatus] !== 'CheckedIn') refuse(400, 'The passenger is not checked in.');
  return {
    code: booking.code,
    ...holderOf(traveller, request.NameInfant),
    leg,
    cabin: segment.cabinOfService,
    seat: segment.paxSeats.find(isTheirs)?.unitDesignator ?? '',
    sequence: boardingSequence,
  };
}

/**
 * Without a name asked for, the pass is the traveller's own. A traveller without an infant fails
 * the first comparison, so past the refusal there is an infant.
 */
function holderOf({ name, type, infant }: Traveller, asked?: CheckinName): Pick<Boarding, 'name' | 'who'> {
  if (!asked) return { name, who: infant ? 'adultWithInfant' : type === 'CHD' ? 'child' : 'adult' };
  if (infant?.name.firstName !== asked.FirstName || infant.name.lastName !== asked.LastName)
    refuse(400, 'The passenger travels with no infant of this name.');
  return { name: infant.name, who: 'infant' };
}

/**
 * Joins the parts with tildes, as in "ZV~ 650~ ~~CGK~03/14/2027 06:15~DPS~03/14/2027 09:10".
 * Seconds are dropped, and the blank and the empty part must stay, since the request's key is
 * compared as a whole.
 */
function legKey({ flightDesignator: flight, departureStation, std, arrivalStation, sta }: BookedLeg): string {
  const time = (text: string) => text.replace(/^(\d+)-(\d+)-(\d+)T(\d+:\d+).*/, '$2/$3/$1 $4');
  const way = [departureStation, time(std), arrivalStation, time(sta)];
  return [flight.carrierCode, ` ${flight.flightNumber}`, ' ', '', ...way].join('~');
}
