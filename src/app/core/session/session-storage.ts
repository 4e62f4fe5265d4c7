import type { HalcyraMilesMembership, PassengerAutofill, TrailMilesMembership } from 'contract/account';
import type { CorporateFamilyMember } from 'contract/corporate';
import { storedJson, storedText } from '../storage/stored';
import type { AuthCredentials } from './auth-credentials';
import type { UserProfile } from './user-profile';

/** Everything of a session that outlives the page. Devices hold data under these names, so none ever changes. */
export const sessionStore = {
  member: storedJson<AuthCredentials>('credentials'),
  guest: storedJson<AuthCredentials>('credentialsB2C'),
  /** When the guest session was stored; its age decides whether a guard renews it. */
  guestSince: storedText('lastB2CLogin'),
  /** The signature for the festival's bookings. Removed with the guest session that belongs to it. */
  festival: storedText('credentialsBNV'),
  memberSince: storedText('lastLoginMember'),
  corporate: storedJson<CorporateFamilyMember>('familyCorpMember'),
  profile: storedJson<UserProfile>('userDetail'),
  halcyraMiles: storedJson<HalcyraMilesMembership>('LoyaltyHX'),
  trailMiles: storedJson<TrailMilesMembership>('LoyaltyTrailMiles'),
  /** Whether the member wants promotions by mail. */
  spamPromo: storedJson<boolean>('isSpamPromo'),
  autofill: storedJson<PassengerAutofill>('autoFillMember'),
  // The member's lists, which other features write. Removed at the sign-out.
  memberPurchases: storedJson<unknown>('recent_buy_data_member'),
  memberFlights: storedJson<unknown>('recent_flight_data_member'),
  festivalFlights: storedJson<unknown>('recent_flight_data_bnv'),
  /** The code of the last payment for a membership of the sports community. */
  communityBooking: storedText('valesport_PNR'),
  /** The member who chose push messages in this browser. Outlives the sign-out, as the messages do. */
  pushMember: storedText('pushMember'),
  /** Contains the names and contacts of hotel guests, so it is removed at the sign-out. */
  hotels: storedJson<unknown>('recent_hotel_data'),
};

/** "firstLoad" holds something once the welcome page has been passed. */
export const firstLoad = storedText('firstLoad');
