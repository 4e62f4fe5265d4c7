import type { FlownTrip, JourneyHistory, UpcomingFlightEntry } from 'contract/trips';
import { dateTostring } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { daysLater } from '../../../core/dates/flight-times';
import type { RecentPurchase } from '../../../travel/bookings/recent-purchases';
import type { TripCard } from '../../lists/trip-card.component';

export interface ActivityCard {
  recordLocator: string;
  trip: TripCard;
}

/** The airline sends a row for each journey: those of one booking that follow each other make one card. */
export function activityCards(rows: readonly UpcomingFlightEntry[]): ActivityCard[] {
  return rows.flatMap((row, index) => {
    const { recordLocator, balanceDue } = row;
    if (rows[index - 1]?.recordLocator === recordLocator) return [];
    const next = rows[index + 1];
    const back = next?.recordLocator === recordLocator ? next : undefined;
    const trip: TripCard = {
      from: row.dep,
      to: row.arr,
      stations: stationsOf(row),
      isRoundTrip: !!back,
      travellers: row.jmlPax,
      departures: back ? [row.std, back.std] : [row.std],
      balanceDue,
      awaitsPayment: balanceDue > 0,
      payBy: deadlineOf(row),
    };
    return [{ recordLocator, trip }];
  });
}

/** The card of an upcoming booking, which names each flight. */
export function upcomingCard(entry: UpcomingFlightEntry, language: string): TripCard {
  const { recordLocator, bookingStatus, journeyHistories: flights, balanceDue } = entry;
  const first = flights[0];
  const last = lastOfJourney(flights, 1) ?? first;
  // Several flights also show their stations, which leaves no room for the year.
  const isSingle = flights.length === 1;
  const day = isSingle ? 'DD MMM YYYY' : 'DD MMM';
  return {
    code: recordLocator,
    status: bookingStatus,
    from: first?.depCity ?? '',
    to: last?.arrCity ?? '',
    stations: first && last && [first.depStation, last.arrStation],
    isRoundTrip: !!lastOfJourney(flights, 2),
    travellers: entry.jmlPax,
    departures: flights.map(({ deptime, arrTime }) => {
      const [from, to] = [
        dateTostring(deptime, `${day} - HH:mm`, 'en'),
        dateTostring(arrTime, 'HH:mm', 'en'),
      ];
      return `${from}–${to} ${daysLater(deptime, arrTime, language)}`.trimEnd();
    }),
    flights: flights.map(({ depStation, arrStation, flightNo }) =>
      isSingle ? flightNo : `${depStation}–${arrStation} ${flightNo}`,
    ),
    balanceDue,
    awaitsPayment: balanceDue > 0,
    payBy: deadlineOf(entry),
  };
}

/** Turns a booking of the member's history into a list entry. Undefined if it has no flights. */
export function dataFlight(
  { recordLocator, bookingStatus, journeyHistories: flights }: FlownTrip,
  activities: readonly UpcomingFlightEntry[],
): RecentPurchase | undefined {
  const [first, last] = [flights[0], lastOfJourney(flights, 1)];
  if (!first || !last) return undefined;
  const back = lastOfJourney(flights, 2);
  const passengers = first.segmentHistories[0]?.passenggers ?? [];
  const activity = activities.find((row) => row.recordLocator === recordLocator);
  return {
    recordLocator,
    expiredDate: (activity && deadlineOf(activity)) ?? first.deptime,
    isHotel: false,
    title: `${first.depStation} - ${last.arrStation}`,
    subTitle: back ? 'Round-Trip' : 'One Way',
    schedule: back ? `${dayOf(first)} - ${dayOf(back)}` : dayOf(first),
    description: `${passengers.length} Penumpang`,
    status: bookingStatus,
    // From the booking: a member's full name doesn't tell where the last name begins.
    lastname: passengers[0]?.lastName ?? '',
    journeyName: `${first.depCity} - ${last.arrCity}`,
    // The history has only trips that are paid and have landed. They also count as such while their booking
    // can't be looked up. Without the stations' offsets, the present stands in for the instant of landing.
    balanceDue: 0,
    sta: clock.now().toISOString(),
    isView: false,
  };
}

/** `holdDateTime` is in UTC, but lacks the "Z". */
const deadlineOf = ({ holdDateTime }: UpcomingFlightEntry) => (holdDateTime ? `${holdDateTime}Z` : undefined);

const dayOf = ({ deptime }: JourneyHistory) => dateTostring(deptime, 'DD MMM YYYY', 'en');

const lastOfJourney = (flights: readonly JourneyHistory[], number: number) =>
  flights.filter(({ journeyNumber }) => journeyNumber === number).at(-1);

/** A row has the names of its two cities. Their codes are in the booking's flights. */
function stationsOf({ dep, arr, journeyHistories: flights }: UpcomingFlightEntry): TripCard['stations'] {
  const from = flights.find(({ depCity }) => depCity === dep)?.depStation;
  const to = flights.find(({ arrCity }) => arrCity === arr)?.arrStation;
  return from && to ? [from, to] : undefined;
}
