import { z } from 'zod';

/** 16 bytes of text: the block length of the sign-in cipher. */
const cipherVector = z.string().length(16);
const cipherKey = z
  .string()
  .refine((key) => [16, 24, 32].includes(key.length), 'must hold 16, 24 or 32 characters');
const address = z.string().refine((url) => !url.endsWith('/'), 'must not end with "/"');

/**
 * Everything that differs from one build to the next. A build reads one file of these values
 * (see scripts/configure.ts) and fails with the name of a key that is missing or misspelt.
 */
export const appConfigSchema = z.strictObject({
  /** Silences the debug log, and turns off the prefilled forms that make trying the app quick. */
  production: z.boolean(),
  /** "pwa" registers the service worker. */
  platform: z.string(),
  /** major.minor.patch of the app, as travellers see it. */
  version: z.string().regex(/^\d+\.\d+\.\d+$/),

  // Servers. An empty address means the server that the app itself came from.
  serverUrl: address,
  assetUrl: address,
  serverCorpUrl: address,
  serverWeatherUrl: address,
  /** Web host of the member build: push messages to it stay inside the app, and it names the newest version. */
  memberWebHost: z.string(),

  // Credentials of this build towards the back end.
  clientId: z.string(),
  clientSercret: z.string(),
  source: z.string(),
  sourceMobile: z.string(),
  corpLookupToken: z.string().regex(/^[0-9A-F]{40}$/),
  /** Opens the service that compares our fares with those of other airlines. */
  fareComparisonToken: z.string().regex(/^[a-z]{4}$/),
  webApiKey1: cipherKey,
  webApiKey2: cipherVector,

  // The account behind everybody who hasn't signed in, and the one of promotions.
  b2cUname: z.string(),
  b2cPwd: z.string(),
  b2cPromoUname: z.string(),

  // What the login form holds at first, outside production.
  loginTestUser: z.string(),
  loginTestPass: z.string(),

  defaultLanguage: z.string(),
  supportedLanguages: z.array(z.string()).min(1),
  defaultCurrency: z.string(),
  supportedCurrencies: z.array(z.string()).min(1),

  /** Minutes that a traveller has to complete the passenger step. */
  timerMinuteToBook: z.number().int().positive(),
  disableRedeemMember: z.boolean(),

  // Pages outside the app. The stores' are those of the app itself.
  storePages: z.strictObject({ android: z.url(), ios: z.url() }),
  webPages: z.strictObject({
    /** The airline's public site, whose other pages are found by their path. */
    airline: z.url(),
    magazine: z.url(),
    marketplace: z.url(),
    hotel: z.url(),
    cargo: z.url(),
    corporate: z.url(),
    groupBooking: z.url(),
    faqEnglish: z.url(),
    faqIndonesian: z.url(),
  }),
  /** The worker with which the push-messaging SDK reaches browsers. Only "pwa" loads it. */
  webPushWorkerUrl: z.url(),
});

export type AppConfig = Readonly<z.infer<typeof appConfigSchema>>;
