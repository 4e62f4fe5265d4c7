import { z } from 'zod';

/** The envelope of every request to the two frequent-flyer programmes. */
export const loyaltyApiRequestSchema = z.strictObject({
  source: z.string().min(1),
  paging: z.strictObject({ page: z.number().int().min(1), limit: z.number().int().min(1) }).optional(),
  parameter: z.strictObject({
    column: z.array(z.string()).optional(),
    criteria: z.record(z.string(), z.string()).optional(),
    sort: z.record(z.string(), z.string()).optional(),
    /** The operation's own fields. */
    data: z.record(z.string(), z.unknown()).optional(),
  }),
});
export type LoyaltyApiRequest = z.infer<typeof loyaltyApiRequestSchema>;

export interface LoyaltyApiResponse<Row = Record<string, unknown>> {
  status: {
    /** "0000" is success. */
    responsecode: string;
    responsedesc: string;
    /** For the member, when the call didn't succeed. */
    responsemessage: string;
  };
  result: Row[];
  paging?: { totalpage: number };
}

/** `parameter.data` of `/api/lumora/membervalidate`. */
export const memberValidationSchema = z.strictObject({ email: z.string().min(1) });

/** `parameter.data` of `/api/lumora/enrollment`. */
export const enrollmentSchema = z.strictObject({
  email: z.email(),
  password: z.string().min(8),
  title: z.string().min(1),
  firstName: z.string().min(1),
  lastName: z.string().min(1),
  gender: z.enum(['M', 'F']),
  dob: z.iso.date(),
  phoneCode: z.string(),
  phoneNumber: z.string(),
});
