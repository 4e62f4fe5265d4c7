/*
 * Plays the app's booking flow against an airline in the same process. `traveller` opens a session
 * and returns steps that send its `Signature`: search, sell, add passengers, then extras, seats
 * and hold. They go through `ask`, so a refused step ends the test where it happens. Defaults
 * describe one adult on one-way flights, and most steps take a `more` object that overrides single
 * fields. `hold` and `booking` also read the airline's world directly, for details that they don't
 * take from an answer.
 */
import type { SoldSsr, SsrSellRequest } from '../../contract/addons.ts';
import type {
  AvailabilityRequest,
  AvailabilityResponse,
  AvailableFare,
  AvailableJourney,
  SessionResponse,
} from '../../contract/availability.ts';
import type { BookingCommitRequest, BookingCommitResponse } from '../../contract/commit.ts';
import type { AddPassengerRequest } from '../../contract/passengers.ts';
import type { Booking } from '../../contract/reservation.ts';
import type { SellFlightsRequest } from '../../contract/sale.ts';
import type { AssignSeatRequest } from '../../contract/seats.ts';
import { asContact, asInfant, asPassenger } from '../demo/party.ts';
import { day } from '../frame/clock.ts';
import { countsOf } from '../payments/party.ts';
import { keyOf } from '../reservations/booking.ts';
import { sellKeys } from '../reservations/passengers.ts';
import { recordOf } from '../reservations/record.ts';
import { openAirline } from './open-airline.ts';

type Airline = ReturnType<typeof openAirline>;
/**
 * Counts that are left out become 0 through `noParty`. The default of one adult applies only when
 * the whole party is omitted: `{ Child: 1 }` means a child and no adult.
 */
type Party = Partial<Pick<AvailabilityRequest, 'Adult' | 'Child' | 'Elderly' | 'Infant'>>;

const AppSource = 'NAVIRA-WEB';
const dewi = { title: 'MRS', firstName: 'Dewi', lastName: 'Lestari' };
export const anybody = asPassenger(dewi, '1990-05-01', '3100000000000000');
export const dewisContact = asContact({ ...dewi, email: 'dewi@example.test', phone: '81234567890' });

const noParty = { Adult: 0, Child: 0, Elderly: 0, Infant: 0 };

/** Opens an airline on a fixed Monday, so that a test finds the same seats whenever it runs. */
export function airlineOnMonday(): Airline {
  return openAirline('2027-03-01T02:00:00Z');
}

/** The date this many days from today, as "YYYY-MM-DD". */
export function daysAhead(airline: Airline, days: number): string {
  // The date is taken in UTC. From 2027-03-01T02:00:00Z, 20 days ahead is "2027-03-21".
  return new Date(airline.world.clock.now().getTime() + days * day).toISOString().slice(0, 10);
}

/** Opens a session that books as the app does. Each step is a request, and a refusal throws its message. */
export async function traveller(airline: Airline, token?: string) {
  // A body makes it a POST, none a GET. An undefined `token` lets `send` use the guest's, while
  // null would send none.
  async function ask<T>(path: string, json?: object): Promise<T> {
    const { status, body } = await airline.send<T>(json ? 'POST' : 'GET', path, { json, token });
    // Only 200 counts as success, so callers never have to check a status themselves.
    if (status !== 200) throw new Error(`${status} ${(body as { statusMessage: string }).statusMessage}`);
    return body;
  }
  const { sessionId: Signature } = await ask<SessionResponse>('/api/v2.0/booking/GetSessionId', {
    Source: AppSource,
  });

  // The steps call each other through this constant and not through `this`, so they still work
  // when they are destructured or spread into another object, as `payer` does.
  const self = {
    Signature,
    ask,

    async search(
      route: string,
      date: string,
      party: Party = { Adult: 1 },
      more: Partial<AvailabilityRequest> = {},
    ): Promise<AvailabilityResponse['schedules']> {
      // "CGK-DPS" becomes the departure CGK and the arrival DPS.
      const [Departure, Arival] = route.split('-');
      const request = {
        Departure,
        Arival,
        ...noParty,
        ...party,
        Date: date,
        ReturnDate: date,
        Trip: 'OneWay',
        DisplayCurrencyCode: 'IDR',
        IsFlightPlus: false,
        PromoCode: '',
        UseMileage: false,
        Signature,
        RequestType: 'Swivo',
        ...more,
      };
      const answer = await ask<AvailabilityResponse>('/api/booking/GetAvailabilityWithBundling', request);
      return answer.schedules;
    },

    sell(journeys: AvailableJourney[], party: Party = { Adult: 1 }, more: Partial<SellFlightsRequest> = {}) {
      // Infants are taken out, because the sale's request has no count for them; they first appear
      // in `addPassengers`.
      const { Infant: _, ...seated } = { ...noParty, ...party };
      // Joins the segments of a journey with "^" and the journeys with ".". Two journeys, of
      // segments a and b and of segment c, give "a^b.c". The journey keys in `BookingInfo` must
      // keep the same order.
      const fares = journeys.map(({ segments }) =>
        segments.map((one) => plainFare(one.fares).fareSellKey).join('^'),
      );
      return ask('/api/booking/SellFlights', {
        ...seated,
        Signature,
        PromoCode: '',
        IsMiles: false,
        CustomerNumber: '',
        OrgCode: '',
        IsPackage: false,
        DisplayCurrencyCode: 'IDR',
        BookingInfo: [fares.join('.'), journeys.map(({ journeySellKey }) => journeySellKey).join('.')],
        BundlingSegments: null,
        ...more,
      } satisfies SellFlightsRequest);
    },

    async addPassengers(party: Party = { Adult: 1 }, more: Partial<AddPassengerRequest> = {}) {
      // The flights have to be sold already, since their keys are taken from the session's
      // booking.
      const { journeys } = await self.booking();
      const counts = { ...noParty, ...party };
      // The index keeps first names apart: two adults are Dewi0 and Dewi1. They share all other
      // details of `anybody`.
      const people = (count: number, names: string) =>
        Array.from({ length: count }, (_, index) => ({ ...anybody, FirstName: `${names}${index}` }));
      return ask('/api/booking/AddPassengerInfo', {
        ...counts,
        ...sellKeys(journeys.map(({ journeySellKey }) => journeySellKey)),
        Signature,
        AdultPassenger: people(counts.Adult, 'Dewi'),
        ChildPassenger: people(counts.Child, 'Bayu'),
        ElderlyPassenger: people(counts.Elderly, 'Ibu'),
        InfantPassenger: people(counts.Infant, 'Adik').map(asInfant),
        PaxContact: dewisContact,
        HashCode: dewisContact.Email,
        isSpam: false,
        ...more,
      } satisfies AddPassengerRequest);
    },

    /** Sells these extras on each of the flights. "SellSsrWithRecordLocator" also holds the booking. */
    sellExtras(
      flights: readonly string[],
      sellByOtherSsrs: SoldSsr[],
      more: Partial<SsrSellRequest> = {},
      call = 'SellByOtherSsr',
    ) {
      // Each flight gets the same list of extras. `AppSource` comes after `more`, so it can't be
      // overridden.
      return ask(`/api/booking/${call}`, {
        ...{ Signature, customerNumber: '', OrgCode: '', RecordLocator: null },
        ...{ IsHxfrPromo: false, IsPackageInc: false, IsInsurance: false, IncAmount: 0 },
        ssrSegments: flights.map((SegmentSellKey) => ({
          ...{ SegmentSellKey, IsPackage: false, isBundling: false },
          sellByOtherSsrs,
        })),
        ...more,
        AppSource,
      } satisfies SsrSellRequest & { AppSource: string });
    },

    /** Gives a seat to the first passenger, unless another is named. */
    takeSeat(
      seat: Pick<AssignSeatRequest, 'segmentSellKey' | 'unitDesignator' | 'ssr' | 'price'> &
        Partial<AssignSeatRequest>,
    ) {
      // Defaults only: `seat` is spread after them, so its own `passengerNumber` wins over 0.
      const nobody = { customerNumber: '', recordLocator: '', passengerNumber: 0 };
      return ask('/api/booking/AssignSeats', {
        ...nobody,
        signature: Signature,
        ...seat,
      } satisfies AssignSeatRequest);
    },

    async hold(path = '/api/booking/BookingCommitPWA', more: Partial<BookingCommitRequest> = {}) {
      // Taken from the world, so that the counts, code and journeys sent below match what the
      // session really holds.
      const booking = airline.world.reservations.current(Signature);
      const answer = await ask<BookingCommitResponse>(path, {
        ...countsOf(booking),
        ...{ CorpInfo: null, CorpTripPlan: null, HxfrPromoCode: null, PromoCode: null, BcLastName: null },
        ...{ IsBundling: false, IsMiles: false, UseTrailMiles: false, isEzyIns: false, IsReferal: '' },
        ...{ Redeem: null, RecordLocator: booking.code, JourneyBundling: [] },
        JourneyKey: booking.journeys.slice(0, 2).map(keyOf),
        CustomerNumber: 'null',
        DisplayCurrencyCode: 'IDR',
        Signature,
        Source: 'BOOKING',
        ...more,
        AppSource,
      } satisfies BookingCommitRequest & { AppSource: string });
      // A commit can be answered with 200 and still not succeed, so the flag is returned instead
      // of thrown.
      return answer.bookingUpdateResponseData.success;
    },

    /** The session's booking, or the one with this code. Has the lists that an answer leaves out, too. */
    async booking(code?: string): Promise<Booking> {
      const call = code ? 'GetBookingByRecordLocator' : 'GetBookingFromStateAll';
      // The answer itself is dropped. The request is still needed: it throws on a refusal, and the
      // booking read below is whichever one is then current for the session, even when a code was
      // given.
      await ask(`/api/booking/${call}`, { RecordLocator: code ?? null, Signature });
      const { reservations } = airline.world;
      return recordOf(reservations.current(Signature), reservations.now()).bookingInfo.booking;
    },
  };
  return self;
}

/**
 * Finds the fare of class NR that has no bundle. The `!` hides a missing one from the compiler,
 * and reading a field of the result then throws.
 */
export function plainFare(fares: AvailableFare[]): AvailableFare {
  return fares.find(({ productClass, bundlingCode }) => productClass === 'NR' && !bundlingCode)!;
}

/** The first journey with that many seats. */
export function withSeats(
  { journeys }: AvailabilityResponse['schedules'][number],
  seats: number,
): AvailableJourney {
  // Exactly `seats` left is enough: 3 matches a fare with 3. If no journey matches, the result is
  // undefined and `sell` throws on it.
  return journeys.find(({ segments }) => plainFare(segments[0]!.fares).seatLeft >= seats)!;
}
