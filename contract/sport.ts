// ValeSport, the sports community. A membership is paid like a booking.
import { z } from 'zod';
import { signatureSchema } from './wire.ts';

/** GET /api/pacely/GetMembershipList: a programme that can be joined. Amounts are rupiah for twelve months. */
export interface SportProgramme {
  id: number;
  name: string;
  price: number;
  renewal_price: number;
  /** Days that a membership lasts. */
  period: number;
  /** Days after its end in which it can still be renewed. */
  grace_period: number;
  benefits: { title: string }[];
  /** HTML, as all descriptions of the community are. */
  term_and_condition: string;
  image: string;
}

/** GET /api/pacely/GetMembershipCategoryList: a sport that members of a programme do together. */
export interface SportProgrammeCategory {
  id: number;
  name: string;
  image: string;
}

/** GET /api/pacely/GetEventList */
export interface SportEvent {
  name: string;
  description: string;
  /** May be empty. */
  thumbnail: string;
}

/** GET /api/pacely/GetFeedList */
export interface SportFeedPost {
  title: string;
  description: string;
  images: { img?: { thumbnail: string } };
}

/** The form of every list of the community. */
export interface SportList<Entry> {
  results?: Entry[];
}

/** POST /api/pacely/LoginPacely */
export const sportLoginSchema = z.strictObject({ username: z.email(), password: z.string().min(1) });
export type SportLoginRequest = z.infer<typeof sportLoginSchema>;

export interface SportLoginResponse {
  /** Both are absent for somebody who hasn't registered. */
  token?: string;
  user_details?: SportUserDetails;
}

export interface SportUserDetails {
  /** The member's id in the community. */
  pk: number;
  memberships: SportUserMembership[];
}

export interface SportUserMembership {
  id: number;
  /** The member's sport, in the programme `membership`. */
  category: { id: number; membership: number; image: string; card: string };
  /** "YYYY-MM-DD" */
  expiry_date?: string;
  is_active: number;
  /** Printed on the card. */
  membership_num: string;
}

/** POST /api/pacely/Registration */
export const sportRegistrationSchema = z.strictObject({
  email: z.email(),
  organization: z.literal(2),
  first_name: z.string().min(1),
  middle_name: z.literal('middle'),
  last_name: z.string().min(1),
  referral_code: z.literal('681vglq'),
  phone_number: z.string().min(1),
  date_of_birth: z.iso.date(),
  /** "1" for women. */
  gender: z.enum(['0', '1']),
  password1: z.string().min(1),
  password2: z.string().min(1),
});
export type SportRegistrationRequest = z.infer<typeof sportRegistrationSchema>;

export type SportRegistrationResponse = Partial<Pick<SportUserDetails, 'pk'>>;

/** POST /api/pacely/SetMembership. Ours: who orders again before paying gets the same booking. */
export const setMembershipSchema = z.strictObject({
  signature: signatureSchema,
  /** The member's sport. */
  membership_category: z.number().int(),
  /** The programme. */
  membership: z.number().int(),
  /** The member's id in the community. */
  user: z.number().int(),
});
export type SetMembershipRequest = z.infer<typeof setMembershipSchema>;

/** POST /api/pacely/ExtendMembership. Ours: likewise. */
export const extendMembershipSchema = z.strictObject({
  signature: signatureSchema,
  MembershipId: z.number().int(),
  IdUser: z.number().int(),
});
export type ExtendMembershipRequest = z.infer<typeof extendMembershipSchema>;

/** The answer of both: the booking that is to be paid. */
export interface MembershipOrderResponse {
  pnr: string;
  numericLocator: string;
  /** Why there is no booking. */
  errormessage?: string;
}

/** POST /api/pacely/ListPnrPacely: the codes of the member's unpaid memberships. */
export const pendingMembershipSchema = z.strictObject({ email: z.email(), signature: signatureSchema });
export type PendingMembershipRequest = z.infer<typeof pendingMembershipSchema>;
