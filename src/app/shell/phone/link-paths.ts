/** The pages that a link from outside may open. The native projects declare them, too: this file imports nothing. */
export const linkPaths = [
  '/public/checkin-customer',
  '/public/bookcustomer',
  '/valeapplink',
  '/inbox/inbox-detail',
  '/promobnv',
  '/reset-password/confirmation',
  '/activation',
] as const;

export type LinkPath = (typeof linkPaths)[number];
