import type { HalcyraMilesMembership, PassengerAutofill, TrailMilesMembership } from 'contract/account';
import type { CorporateFamilyMember } from 'contract/corporate';
import { StorageKeys } from '../constants/storage-keys';
import { storedJson, storedText } from '../storage/stored';
import type { AuthCredentials } from './auth-credentials';
import type { UserProfile } from './user-profile';

/** Everything of a session that outlives the page. */
export const sessionStore = {
  member: storedJson<AuthCredentials>(StorageKeys.credentials),
  guest: storedJson<AuthCredentials>(StorageKeys.credentialsB2C),
  /** When the guest session was stored; its age decides whether a guard renews it. */
  guestSince: storedText(StorageKeys.lastB2CLogin),
  /** The signature for the festival's bookings. Removed with the guest session that belongs to it. */
  festival: storedText(StorageKeys.credentialsBNV),
  memberSince: storedText(StorageKeys.lastLoginMember),
  corporate: storedJson<CorporateFamilyMember>(StorageKeys.familyCorpMember),
  profile: storedJson<UserProfile>(StorageKeys.userDetail),
  halcyraMiles: storedJson<HalcyraMilesMembership>(StorageKeys.LoyaltyHX),
  trailMiles: storedJson<TrailMilesMembership>(StorageKeys.LoyaltyTrailMiles),
  spamPromo: storedJson<boolean>(StorageKeys.isSpamPromo),
  autofill: storedJson<PassengerAutofill>(StorageKeys.autoFillMember),
  // The member's lists, which other features write. Removed at the sign-out.
  memberPurchases: storedJson<unknown>(StorageKeys.recent_buy_data_member),
  memberFlights: storedJson<unknown>(StorageKeys.recent_flight_data_member),
  festivalFlights: storedJson<unknown>(StorageKeys.recent_flight_data_bnv),
  communityBooking: storedText(StorageKeys.valesport_PNR),
  /** Contains the names and contacts of hotel guests, so it is removed at the sign-out. */
  hotels: storedJson<unknown>(StorageKeys.recent_hotel_data),
};

/** "firstLoad" holds something once the welcome page has been passed. */
export const firstLoad = storedText(StorageKeys.firstLoad);
