/*
 * Turns the passengers of a booking into list rows for one journey, gathering services and states
 * across its segments. Passengers are matched by their place in the array alone, so callers must
 * pass the complete list in the booking's order.
 */
import type { BookedJourney, BookedPassenger } from 'contract/reservation';
import { LiftStatusEnum } from '../../../core/constants/enums';
import type { PassengerRow } from '../../../itinerary/passengers/passenger-rows';
import { bagWeight } from '../../../travel/add-ons/add-on-segment';

/** A passenger on a whole journey. */
export interface PassengerListRow extends PassengerRow {
  /** The kilograms that were bought. */
  baggage: string;
  meal: string;
  liftStatus: LiftStatusEnum;
}

/** The `liftStatus` is that of the last flight on which a passenger is listed. */
export function passengerListRows(
  passengers: readonly BookedPassenger[],
  { segments }: BookedJourney,
): PassengerListRow[] {
  return passengers.map(({ names: [name], passengerTypeInfo, infant }, place) => {
    const isTheirs = ({ passengerNumber }: { passengerNumber: number }) => passengerNumber === place;
    const services = segments.flatMap(({ paxSSRs }) => paxSSRs).filter(isTheirs);
    // A meal is recognised by its `feeCode`, but the row shows its `ssrCode`.
    const meals = services.filter(({ feeCode }) => feeCode.includes('HM'));
    // Flights that don't list the passenger are skipped instead of counting as the default state:
    // 3 on the first flight and no entry on the second gives 3.
    const lift = segments.flatMap(({ paxSegments }) => paxSegments).findLast(isTheirs);
    return {
      title: name?.title ?? '',
      firstName: name?.firstName ?? '',
      lastName: name?.lastName ?? '',
      paxType: passengerTypeInfo.paxType,
      baggage: `${services.reduce((sum, { ssrCode }) => sum + bagWeight(ssrCode), 0)}`,
      seatNumber: '-',
      meal: meals.map(({ ssrCode }) => ssrCode).join(', ') || '-',
      liftStatus: lift?.liftStatus ?? LiftStatusEnum.DEFAULT,
      open: false,
      ...(infant && { infant }),
    };
  });
}
