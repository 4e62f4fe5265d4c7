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
  /** Signs the festival's bookings; it leaves with the guest session that the claim opened. */
  festival: storedText(StorageKeys.credentialsBNV),
  memberSince: storedText(StorageKeys.lastLoginMember),
  corporate: storedJson<CorporateFamilyMember>(StorageKeys.familyCorpMember),
  profile: storedJson<UserProfile>(StorageKeys.userDetail),
  halcyraMiles: storedJson<HalcyraMilesMembership>(StorageKeys.LoyaltyHX),
  trailMiles: storedJson<TrailMilesMembership>(StorageKeys.LoyaltyTrailMiles),
  spamPromo: storedJson<boolean>(StorageKeys.isSpamPromo),
  autofill: storedJson<PassengerAutofill>(StorageKeys.autoFillMember),
  // Lists of the member's own that other features write; they leave with the member.
  memberPurchases: storedJson<unknown>(StorageKeys.recent_buy_data_member),
  memberFlights: storedJson<unknown>(StorageKeys.recent_flight_data_member),
  festivalFlights: storedJson<unknown>(StorageKeys.recent_flight_data_bnv),
  communityBooking: storedText(StorageKeys.valesport_PNR),
  /** Names who slept there, and how to reach them: it leaves with whoever signs out. */
  hotels: storedJson<unknown>(StorageKeys.recent_hotel_data),
};

/** "firstLoad" holds something once the welcome page has been passed. */
export const firstLoad = storedText(StorageKeys.firstLoad);
