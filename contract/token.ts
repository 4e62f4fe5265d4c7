import { z } from 'zod';

/** `/oauth/v2.0/token`: user name, password and client secret come ciphered. `/oauth/token` takes them plain. */
export const passwordGrantSchema = z.strictObject({
  username: z.string().min(1),
  password: z.string().min(1),
  grant_type: z.literal('password'),
  client_id: z.string().min(1),
  client_secret: z.string().min(1),
});
export type PasswordGrant = z.infer<typeof passwordGrantSchema>;

/** `/oauth/token`: renews a member's session. */
export const refreshGrantSchema = z.strictObject({
  refresh_token: z.string().min(1),
  grant_type: z.literal('refresh_token'),
  client_id: z.string().min(1),
  client_secret: z.string().min(1),
  source: z.string().min(1),
});
export type RefreshGrant = z.infer<typeof refreshGrantSchema>;

export interface TokenAnswer {
  access_token: string;
  refresh_token: string;
  'as:full_name': string;
  'as:email': string;
  'as:user_id': string;
  'as:user_token': string;
  /** The signature of a reservation session of the bearer's own. */
  'as:navitaire_token': string;
  'as:navitaire_user': string;
  /** Absent for an account without a customer number. */
  'as:customer_number'?: string;
  'as:lms_id': string;
  'as:lms_token': string;
  /** "ZV" for the airline's own customers, else the company whose corporate account this is. */
  'as:org_code': string;
  'as:roles': string;
  'as:wallet_id': string;
  'as:wallet_token': string;
  'as:general': string;
  'as:hotel_token': string;
  /** Whether the member takes part in the airline's own programme. Absent if that isn't known. */
  'as:subscriber'?: 'true' | 'false';
  /** Where the member enrolled: "ZV" for the airline itself. Absent if that isn't known. */
  'as:source'?: string;
}

export interface TokenRefusal {
  error: 'invalid_request' | 'invalid_client' | 'invalid_grant';
  /** A result code such as "91000", or a sentence. */
  error_description: string;
}
