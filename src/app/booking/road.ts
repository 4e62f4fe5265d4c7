import { InjectionToken, type Provider } from '@angular/core';
import type { AvailabilitySchedule } from 'contract/availability';
import type { SellFlightsRequest } from 'contract/sale';
import { RoutePaths } from '../core/constants/route-paths';
import { StorageKeys } from '../core/constants/storage-keys';
import type { AuthCredentials } from '../core/session/auth-credentials';
import type { CredentialsService } from '../core/session/credentials.service';
import { sessionStore } from '../core/session/session-storage';
import type { FlightSearchRequest } from '../travel/search/flight-search-request';
import type { SelectedJourneyKey } from '../travel/flights/flight-selection';
import type { ScheduleJourneyItem } from './schedule/rules/journey-list';
import { RecentFlightList } from '../travel/flights/recent-flights';
import type { SearchEntryState } from '../travel/search/search-handover';
import { guestSearch, memberSearch } from './search/rules/search-start';

/**
 * Members, guests and others book flights on the same pages. Everything in which their ways differ stands
 * here: a page asks its road, and never who the traveller is. The route provides the road:
 *
 *     { path: 'schedulecustomer', providers: [provideRoad(guestRoad)], … }
 */
export interface BookingRoad {
  /** The addresses of the steps. */
  readonly pages: {
    readonly search: string;
    readonly schedule: string;
    readonly tripSummary: string;
    readonly passengers: string;
    readonly extras: string;
  };

  buyer(credentials: CredentialsService): AuthCredentials | undefined;

  /** A search as the page opens it: this road's defaults, and what the opening screen says. */
  newSearch(entry: SearchEntryState, credentials: CredentialsService): FlightSearchRequest;

  readonly search: {
    /** Whether the page greets the member. Otherwise, it links to the sign-in. */
    readonly greetsMember: boolean;
    /** The form offers to pay with miles, and takes a referral. */
    readonly hasMemberOptions: boolean;
    /** The title over the search for flights within a budget. */
    readonly budgetTitle: string;
  };

  readonly schedule: {
    /** Flights may be paid with miles. Elsewhere a search that asks for that gets rupiah prices. */
    readonly takesMiles: boolean;
    /** Whether leaving the page cancels the requests for promotions, and for flights within a budget. */
    readonly leavingEndsLookups: boolean;
    /** Whether other airlines' fares are requested again when the flights have arrived. */
    readonly comparesEachList: boolean;
    readonly promotions: {
      /** Whether promotions that arrive after the flights still mark them. */
      readonly mayComeLate: boolean;
      /** How often a failed request for the return's youth promotion is repeated. */
      readonly returnRetries: number;
    };
    /** Added to each availability request of a search by budget. */
    readonly budgetSearch: { readonly Source?: 'PWA' };
  };

  readonly sale: {
    /** What this road adds to a chosen journey. */
    keyDetails(chosen: ScheduleJourneyItem, direction: AvailabilitySchedule): Partial<SelectedJourneyKey>;
    /** What this road adds to the sale. */
    details(search: FlightSearchRequest): Pick<SellFlightsRequest, 'IsMiles' | 'UseTrailMiles' | 'IsReferal'>;
    /** A one-way sale names the flight's times. */
    readonly sendsTimes: boolean;
    /** The passengers' titles are fetched before the sale, and not after it. */
    readonly titlesFirst: boolean;
    /** The message if no flight is chosen for a direction. */
    readonly incomplete: string;
    /** The message about a failed sale, and the page to go to. Without one, the flights stay. */
    afterFailure(status: number | undefined): { message: string; page?: string };
    readonly recentFlights: RecentFlightList;
  };
}

export const memberRoad: BookingRoad = {
  pages: {
    search: RoutePaths.HOME_MEMBER_PATH,
    schedule: '/members/book/schedule',
    tripSummary: '/members/book/trip-summary',
    passengers: '/members/book/contact',
    extras: `/${RoutePaths.MEMBERS_MMB}`,
  },
  buyer: ({ credentials }) => credentials,
  newSearch: memberSearch,
  search: {
    greetsMember: true,
    hasMemberOptions: true,
    budgetTitle: 'tabs.title.search_flight',
  },
  schedule: {
    takesMiles: true,
    leavingEndsLookups: false,
    comparesEachList: true,
    promotions: { mayComeLate: false, returnRetries: 0 },
    budgetSearch: {},
  },
  sale: {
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
    titlesFirst: false,
    incomplete: 'Please choose departure and return flight',
    afterFailure: (status) =>
      status === 401
        ? { message: 'Please try again', page: RoutePaths.HOME_MEMBER_PATH }
        : { message: 'Please try again later' },
    recentFlights: new RecentFlightList(sessionStore.memberFlights.key),
  },
};

export const guestRoad: BookingRoad = {
  pages: {
    search: RoutePaths.HOME_PUBLIC_PATH,
    schedule: '/public/schedulecustomer',
    tripSummary: '/public/trip-summary',
    passengers: '/public/contactcustomer',
    extras: `/${RoutePaths.PUBLIC_MMB}`,
  },
  // A member may come here too, to move the flights of a booking.
  buyer: ({ activeCredentials }) => activeCredentials,
  newSearch: guestSearch,
  search: {
    greetsMember: false,
    hasMemberOptions: false,
    budgetTitle: 'page.book.label.flight_budget',
  },
  schedule: {
    takesMiles: false,
    leavingEndsLookups: true,
    comparesEachList: false,
    promotions: { mayComeLate: true, returnRetries: 2 },
    budgetSearch: { Source: 'PWA' },
  },
  sale: {
    keyDetails: (_chosen, { info }) => ({ departure: info.cityOrigin, arrival: info.cityDestination }),
    details: () => ({ IsMiles: false, UseTrailMiles: false }),
    sendsTimes: true,
    titlesFirst: true,
    incomplete: 'page.book.label.sched_flight',
    afterFailure: () => ({ message: 'Please try again later', page: RoutePaths.HOME_PUBLIC_PATH }),
    recentFlights: new RecentFlightList(StorageKeys.recent_flight_data),
  },
};

/** For a page that members and guests open under one address, whose route therefore can't know the road. */
export function roadOf(credentials: CredentialsService): BookingRoad {
  return credentials.isAuthenticated() ? memberRoad : guestRoad;
}

export const BOOKING_ROAD = new InjectionToken<BookingRoad>('booking road');

export function provideRoad(road: BookingRoad): Provider {
  return { provide: BOOKING_ROAD, useValue: road };
}
