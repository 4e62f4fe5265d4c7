import { InjectionToken } from '@angular/core';
import type { SsrSellRequest } from 'contract/addons';
import type { AnalyticsContact } from 'contract/analytics';
import type { Booking } from 'contract/reservation';
import type { AuthCredentials } from '../../../core/session/auth-credentials';
import type { CredentialsService } from '../../../core/session/credentials.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';
import type { Rule } from './sync/rule';
import type { Sync } from './sync/sync';

/** All that sets one add-ons hub apart from the others, short of its screen. */
export interface Hub {
  buyer: (credentials: CredentialsService) => AuthCredentials | undefined;

  loads: {
    /** How often the booking and what belongs to it are asked for before the hub gives up. */
    attempts: number;
    /** The menus, the booking and its stations are asked for at once, not one after the other. */
    sideBySide?: boolean;
    offers: boolean;
    tierBenefits: boolean;
    souvenirs: boolean;
  };
  insurance: {
    /** The four products of the price list, or "INS" at its premium: always, or where a journey offers it. */
    sells: 'products' | 'premium' | 'premiumIfOffered';
    allows: (booking: Booking) => boolean;
  };

  /** What each passenger is sold on each segment, in the order of the sale. */
  rules: readonly Rule[];
  /** Whether the fare bundles of a new booking count. */
  knowsBundles: boolean;
  /** The codes of the lounges that it sells. Absent, all that the app knows. */
  lounges?: readonly string[];
  /** What becomes of a lounge that the chosen seat includes. Absent, it is sold all the same. */
  includedLounge?: 'setAside' | 'dropped';

  sale: {
    /** What the request says beyond the fields of every hub. */
    fields?: (credentials: CredentialsService) => Partial<SsrSellRequest>;
    /** The first one that objects stops the sale. */
    checks: readonly SaleCheck[];
    /** Whose contact goes with the analytics event. Absent, there is no event. */
    reports?: { contact: readonly (keyof AnalyticsContact)[]; alsoAfterSale?: boolean };
    /** Whether the letter about the lounge opens over the payment page. */
    announces?: (search: FlightSearchRequest) => boolean;
    /** Payment opens on the hub's own reckoning when the booking can't be read back. */
    goesOnUnread?: boolean;
    /** Payment also reads which of these keys are absent. */
    handsOver: readonly PaymentKey[];
  };

  /** Its address. Like the hub's own, it says which made booking the extras are for. */
  payment: string;
  back: (query: HubQuery) => Target;
}

/** Answers with what to tell the traveller, or with nothing. */
export type SaleCheck = (trip: AddOnTrip, sync: Sync) => string | undefined;

export type PaymentKey =
  | 'isFromMyBooking'
  | 'allowSeePrice'
  | 'isJoinTopSpender'
  | 'selectedBundles'
  | 'mileageSummary'
  | 'trailMilesSummary'
  | 'hideDetailFare'
  | 'promo';

/** What the address says when an itinerary has opened the hub. */
export interface HubQuery {
  pnr?: string;
  lastname?: string;
  promo?: string;
}

export interface Target {
  path: string;
  queryParams?: HubQuery;
}

/** Where a made booking is found again in a new session, as long as the address names it. */
export function itineraryOf({ pnr, lastname }: HubQuery): Target | undefined {
  return pnr ? { path: '/public-itinerary', queryParams: { pnr, lastname } } : undefined;
}

/** The route provides the hub; its page provides the `HubStore`. */
export const HUB = new InjectionToken<Hub>('HUB');
