import type { TokenAnswer } from 'contract/token';

/** A signed-in session: a member's, or that of the account behind all guests. Stored as it stands. */
export interface AuthCredentials {
  access_token: string;
  refresh_token: string;
  full_name: string;
  username: string;
  email: string;
  user_id: string;
  user_token: string;
  /** The reservation system's session, sent as `Signature`; each new booking session replaces it. */
  navitaire_token: string;
  /** Whether that session was opened for a search or a purchase, or flights were sold in it. */
  is_in_use?: boolean;
  navitaire_user: string;
  customer_number: string;
  lms_id: string;
  lms_token: string;
  /** "ZV" for the airline's own customers, else the company whose corporate account this is. */
  org_code: string;
  roles: string;
  wallet_id: string;
  wallet_token: string;
  is_corporate: boolean;
  general: string;
  hotel_token: string;
  /** "true" or "false" as text, or empty if unknown. */
  is_my_skyvale: string;
  enroll_source: string;
}

/** The airline's own organisation code. */
export const ownOrganisation = 'ZV';

/** The customer number in bookings of travellers who have none. */
const anonymousCustomer = '472917012';

export function mapAuthResponse(answer: TokenAnswer): AuthCredentials {
  return {
    access_token: answer.access_token,
    refresh_token: answer.refresh_token,
    full_name: answer['as:full_name'],
    username: answer['as:email'],
    email: answer['as:email'],
    user_id: answer['as:user_id'],
    user_token: answer['as:user_token'],
    navitaire_token: answer['as:navitaire_token'],
    navitaire_user: answer['as:navitaire_user'],
    customer_number: answer['as:customer_number'] || anonymousCustomer,
    lms_id: answer['as:lms_id'],
    lms_token: answer['as:lms_token'],
    org_code: answer['as:org_code'],
    roles: answer['as:roles'],
    wallet_id: answer['as:wallet_id'],
    wallet_token: answer['as:wallet_token'],
    is_corporate: answer['as:org_code'] !== ownOrganisation,
    general: answer['as:general'],
    hotel_token: answer['as:hotel_token'],
    is_my_skyvale: answer['as:subscriber'] ?? '',
    enroll_source: answer['as:source'] ?? '',
  };
}
