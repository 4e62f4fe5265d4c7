// ValeSport, the sports community. A membership is paid like a booking.
import { z } from 'zod';
import { signatureSchema } from './wire.ts';

/** POST /api/pacely/SetMembership */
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

/** POST /api/pacely/ExtendMembership */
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
  /** Says why there is none. */
  errormessage?: string;
}
