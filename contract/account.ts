import { z } from 'zod';

const text = z.string();

export interface EmailCheckResult {
  /** "70000": no account holds the address; "71200": the account isn't activated; else another account state. */
  accountCode: string;
  loyaltyCode: string;
}

/** Answer of the sign-up and resend calls. "71600": account created; "71811": activation mail sent. */
export interface SignupResult {
  code: string;
}

export const simpleSignupSchema = z.strictObject({
  email: text,
  password: text,
  ConfirmPassword: text,
  /** YYYY-MM-DD */
  Dob: z.iso.date(),
  FirstName: text.min(1),
  LastName: text.min(1),
  Gender: z.enum(['M', 'F']),
  IsLoyalty: z.boolean(),
  IsSubscriber: z.boolean(),
  OrganizationCode: z.literal('ZV'),
  /** Digits without "+"; a few countries' codes hold a space. */
  PhoneNoCode: text.regex(/^[\d ]*$/),
  PhoneNo: text.min(1),
  Referral: text,
  Title: text.min(1),
  Source: text.min(1),
});
export type SimpleSignupRequest = z.infer<typeof simpleSignupSchema>;

export const loyaltySignupSchema = z.strictObject({ email: text, password: text, Source: text.min(1) });
export type LoyaltySignupRequest = z.infer<typeof loyaltySignupSchema>;

export const resendActivationSchema = z.strictObject({ email: text.min(1), source: text.min(1) });
export type ResendActivationRequest = z.infer<typeof resendActivationSchema>;

export const activationSchema = z.strictObject({ userId: text.min(1), token: text.min(1) });
export type ActivationRequest = z.infer<typeof activationSchema>;

export const resetLinkSchema = z.strictObject({ Email: text.min(1), Source: text.min(1) });
export type ResetLinkRequest = z.infer<typeof resetLinkSchema>;

export const resetConfirmationSchema = z.strictObject({
  Code: text,
  UserId: text,
  Password: text,
  ConfirmPassword: text,
});
export type ResetConfirmationRequest = z.infer<typeof resetConfirmationSchema>;

export const changePasswordSchema = z.strictObject({
  oldPassword: text,
  newPassword: text,
  confirmPassword: text,
});
export type ChangePasswordRequest = z.infer<typeof changePasswordSchema>;

/** The whole profile, including what the member hasn't changed. */
export const profileUpdateSchema = z.strictObject({
  Title: text,
  FirstName: text.min(1),
  LastName: text,
  /** YYYY-MM-DD */
  Dob: z.iso.date(),
  Pob: text,
  Gender: z.enum(['M', 'F']),
  Nationality: text,
  IdentityType: text,
  /** 0 if the member hasn't given one. */
  IdentityNo: z.union([text.min(1), z.literal(0)]),
  PhoneNoCode: text,
  PhoneNo: text,
  Address: text,
  /** City and province by their codes. */
  City: text,
  State: text,
  ZipCode: text,
  Country: text,
  Education: text,
  Hobby: text,
  Job: text,
  Source: z.literal('MOBILE'),
});
export type ProfileUpdateRequest = z.infer<typeof profileUpdateSchema>;

/** Brings the member's cards up to date with the programmes. A refusal holds `errorCode` and `errorMessage`. */
export const loyaltySyncSchema = z.strictObject({ source: text.min(1), EnrollSource: z.literal('MOBILE') });
export type LoyaltySyncRequest = z.infer<typeof loyaltySyncSchema>;

// The first generation of these calls.

/** The sign-up as a form, which has only texts. */
export const signupFormSchema = simpleSignupSchema.extend({
  IsLoyalty: z.stringbool(),
  IsSubscriber: z.stringbool(),
});
export const confirmEmailSchema = activationSchema.extend({ code: text });
export type ConfirmEmailRequest = z.infer<typeof confirmEmailSchema>;
export const accountQuerySchema = z.strictObject({ email: text.min(1) });

/** GET /api/account/FindById: the bare profile of the member who asks. Ours: an id, if named, must be the own one. */
export const findByIdQuerySchema = z.strictObject({ userId: text.optional() });

/** A member's profile and the card of the programme that was asked for, if the member has one. */
export interface ProfileAnswer<Card> {
  profile: MemberProfile;
  loyalty?: Card;
}

export interface MemberProfile {
  firstName: string;
  lastName: string;
  fullName: string;
  title: string;
  titleCode: string;
  gender: 'M' | 'F';
  /** YYYY-MM-DD */
  dob: string;
  /** Place of birth. */
  pob: string;
  email: string;
  phoneCode: string;
  phoneNumber: string;
  address: string;
  /** City and province as codes of the reference lists, "N/A" while unknown. */
  city: string;
  cityName: string;
  state: string;
  stateName: string;
  country: string;
  zipCode: string;
  nationality: string;
  identityType: string;
  identityNo: string;
  job: string;
  education: string;
  hobby: string;
  url: string;
}

/** Card of the parent group's frequent-flyer programme. */
export interface HalcyraMilesMembership {
  cardNumber: string;
  awardMiles: number;
  tierMiles: number;
  nameOnCard: string;
  expiredDate: string;
}

/** Card of the airline's own frequent-flyer programme. */
export interface TrailMilesMembership {
  cardNumber: string;
  awardMiles: number;
  tierId: string;
  tierName: string;
  tierMiles: number;
  /** Miles that the next tier requires. */
  requiredTotal: number;
  nextTierName: string;
  /** "INACTIVEEMAIL" while the card's e-mail isn't confirmed. */
  status: 'ACTIVE' | 'INACTIVEEMAIL';
  enrollmentDate: string;
  expiredDate: string;
  /** The day by which the next tier must be reached. */
  expiredMemberTiers: string;
}

/** Fills the member's own row in a passenger form. */
export interface PassengerAutofill {
  title: string;
  firstName: string;
  lastName: string;
  dob: string;
  email: string;
  phoneCode: string;
  phoneNumber: string;
  address: string;
  /** "KTP", "STU" or "P", as passenger documents have it. */
  identityType: string;
  identityNo: string;
  trailMilesNumber: string;
  /** Doses, "0" to "4"; empty while unknown. */
  vaccine: string;
}

/** POST /api/account/PostUserProfile, as a multipart form. A refusal says why in `error`. */
export const profilePictureSchema = z.strictObject({ Image: z.file().mime('image/png') });

/** GET /api/account/GetUserProfile */
export interface ProfilePictureAnswer {
  /** 90001: the member has no picture. */
  code: number;
  /** In Base64: a PNG, or a camera's JPEG. */
  img: string;
}
