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

/** The differences between the add-ons hubs, except for their screens. */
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
  /** The codes of the lounges that the hub sells. If absent, it sells all that the app knows. */
  lounges?: readonly string[];
  /** What happens to a lounge that the chosen seat includes. If absent, it is sold all the same. */
  includedLounge?: 'setAside' | 'dropped';

  sale: {
    /** Further fields of the request, beyond those of every hub. */
    fields?: (credentials: CredentialsService) => Partial<SsrSellRequest>;
    /** The first one that objects stops the sale. */
    checks: readonly SaleCheck[];
    /** The contact data that go with the analytics event. If absent, there is no event. */
    reports?: { contact: readonly (keyof AnalyticsContact)[]; alsoAfterSale?: boolean };
    /** Whether the letter about the lounge opens before payment, whatever was chosen. */
    announces?: (search: FlightSearchRequest) => boolean;
    /** Whether payment opens with the hub's own totals if the booking can't be read back. */
    goesOnUnread?: boolean;
    /** The keys that payment gets. It also matters to payment which of them are absent. */
    handsOver: readonly PaymentKey[];
  };

  /** The address of the payment page. The hub adds its own query, which identifies a made booking. */
  payment: string;
  back: (query: HubQuery) => Target;
}

/** Returns the message that tells the traveller why the sale can't go on, or undefined if it can. */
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

/** The query of the hub's address, if an itinerary has opened it. */
export interface HubQuery {
  pnr?: string;
  lastname?: string;
  promo?: string;
}

export interface Target {
  path: string;
  queryParams?: HubQuery;
}

/** The itinerary, which finds a made booking again in a new session, if the address names one. */
export function itineraryOf({ pnr, lastname }: HubQuery): Target | undefined {
  return pnr ? { path: '/public-itinerary', queryParams: { pnr, lastname } } : undefined;
}

/** The route provides the hub; its page provides the `HubStore`. */
export const HUB = new InjectionToken<Hub>('HUB');
