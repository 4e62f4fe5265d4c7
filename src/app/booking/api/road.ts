import { InjectionToken, type Provider } from '@angular/core';
import type { AvailabilitySchedule } from 'contract/availability';
import type { SellFlightsRequest } from 'contract/sale';
import { RoutePaths } from '../../core/constants/route-paths';
import { StorageKeys } from '../../core/constants/storage-keys';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import type { CredentialsService } from '../../core/session/credentials.service';
import type { FlightSearchRequest } from './records/flight-search-request';
import type { SelectedJourneyKey } from './records/flight-selection';
import type { ScheduleJourneyItem } from './rules/journey-list';
import { RecentFlights } from './recent-flights';
import type { SearchEntryState } from './records/search-handover';
import { guestSearch, memberSearch } from './rules/search-start';

/**
 * Members, guests and others book flights on the same pages. Everything in which their ways differ stands
 * here: a page asks its road, and never who the traveller is. The route provides the road:
 *
 *     { path: 'schedulecustomer', providers: [provideRoad(guestRoad)], … }
 */
export interface BookingRoad {
  /** Where each step leads. */
  readonly pages: {
    readonly search: string;
    readonly schedule: string;
    readonly tripSummary: string;
  };

  /** Whose session the requests run on. Its `navitaire_token` is the `Signature`. */
  session(credentials: CredentialsService): AuthCredentials | undefined;

  /** A search as the page opens it: this road's defaults, and what the opening screen left. */
  newSearch(entry: SearchEntryState, credentials: CredentialsService): FlightSearchRequest;

  readonly search: {
    /** The page greets a member; everybody else finds the way to the sign-in there. */
    readonly greetsMember: boolean;
    /** Over the search for flights within a budget. */
    readonly budgetTitle: string;
  };

  readonly schedule: {
    /** Whether a search may ask for flights that are paid with miles. */
    readonly takesMiles: boolean;
    /** A list without journeys shows the empty state; else the header stays, with no cards below it. */
    readonly explainsEmptyList: boolean;
    /** Asks for the competitors' fares with every new list, not only with every step. */
    readonly comparesEveryList: boolean;
    readonly promotions: {
      /** Promotions that are known after the flights still mark them. */
      readonly mayComeLate: boolean;
      /** How often a failed question for the youth promotion of the way back is repeated. */
      readonly returnRetries: number;
    };
    /** Leaving the page ends its questions for promotions and for flights within a budget. */
    readonly cancelsOnLeave: boolean;
    /** Goes with each availability request of a search by budget. */
    readonly budgetSearch: { readonly Source?: 'PWA' };
  };

  readonly sale: {
    /** Whether the salutations are asked for before the flights are sold, or after. */
    readonly asksTitlesFirst: boolean;
    /** What this road adds to a chosen journey. */
    keyDetails(chosen: ScheduleJourneyItem, direction: AvailabilitySchedule): Partial<SelectedJourneyKey>;
    /** What this road adds to the sale. */
    details(search: FlightSearchRequest): Pick<SellFlightsRequest, 'IsMiles' | 'UseTrailMiles' | 'IsReferal'>;
    /** A one-way sale names the flight's times. */
    readonly sendsTimes: boolean;
    /** Said when a direction has no flight yet: a text key, or a sentence. */
    readonly missingFlight: string;
    /** What the traveller hears of a failed sale, and the page that follows. Without it, the list stays. */
    afterFailure(status: number | undefined): { message: string; page: string } | undefined;
    readonly recentFlights: RecentFlights;
  };
}

export const memberRoad: BookingRoad = {
  pages: {
    search: RoutePaths.HOME_MEMBER_PATH,
    schedule: '/members/book/schedule',
    tripSummary: '/members/book/trip-summary',
  },
  session: ({ credentials }) => credentials,
  newSearch: memberSearch,
  search: { greetsMember: true, budgetTitle: 'tabs.title.search_flight' },
  schedule: {
    takesMiles: true,
    explainsEmptyList: false,
    comparesEveryList: true,
    promotions: { mayComeLate: false, returnRetries: 0 },
    cancelsOnLeave: false,
    budgetSearch: {},
  },
  sale: {
    asksTitlesFirst: false,
    keyDetails: ({ journey, info }) => ({
      milesSessionId: info.mileageSessionId,
      totalMileageAmount: journey.totalMileageAmount,
      totalTrailMilesAmount: journey.totalTrailMilesAmount,
    }),
    details: ({ UseMileage, UseTrailMiles, ReferalCode }) => ({
      IsMiles: UseMileage,
      UseTrailMiles: !!UseTrailMiles,
      IsReferal: !!ReferalCode,
    }),
    sendsTimes: false,
    missingFlight: 'Please choose departure and return flight',
    afterFailure: (status) =>
      status === 401 ? { message: 'Please try again', page: RoutePaths.HOME_MEMBER_PATH } : undefined,
    recentFlights: new RecentFlights(StorageKeys.recent_flight_data_member),
  },
};

export const guestRoad: BookingRoad = {
  pages: {
    search: RoutePaths.HOME_PUBLIC_PATH,
    schedule: '/public/schedulecustomer',
    tripSummary: '/public/trip-summary',
  },
  // A member may come here too, to move the flights of a booking.
  session: ({ activeCredentials }) => activeCredentials,
  newSearch: guestSearch,
  search: { greetsMember: false, budgetTitle: 'page.book.label.flight_budget' },
  schedule: {
    takesMiles: false,
    explainsEmptyList: true,
    comparesEveryList: false,
    promotions: { mayComeLate: true, returnRetries: 2 },
    cancelsOnLeave: true,
    budgetSearch: { Source: 'PWA' },
  },
  sale: {
    asksTitlesFirst: true,
    keyDetails: (_chosen, { info }) => ({ departure: info.cityOrigin, arrival: info.cityDestination }),
    details: () => ({ IsMiles: false, UseTrailMiles: false }),
    sendsTimes: true,
    missingFlight: 'page.book.label.sched_flight',
    afterFailure: () => ({ message: 'Please try again later', page: RoutePaths.HOME_PUBLIC_PATH }),
    recentFlights: new RecentFlights(StorageKeys.recent_flight_data),
  },
};

export const BOOKING_ROAD = new InjectionToken<BookingRoad>('booking road');

export function provideRoad(road: BookingRoad): Provider {
  return { provide: BOOKING_ROAD, useValue: road };
}
