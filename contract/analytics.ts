import { z } from 'zod';

/** What a browser reports, posted to `serverAnalyticsUrl`: an event, or the contact of its visitor. */
export const analyticsReportSchema = z.union([
  z.strictObject({
    /** Random, and the same for all reports until the page is loaded anew. */
    visit: z.string().min(1),
    event: z.string().min(1),
    attributes: z.record(z.string(), z.unknown()),
  }),
  z.strictObject({
    visit: z.string().min(1),
    contact: z
      .strictObject({ firstName: z.string(), lastName: z.string(), email: z.string(), mobile: z.string() })
      .partial(),
  }),
]);
export type AnalyticsReport = z.infer<typeof analyticsReportSchema>;

export type AnalyticsContact = Extract<AnalyticsReport, { contact: unknown }>['contact'];
