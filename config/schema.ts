import { z } from 'zod';

/** 16 bytes of text: the block length of the sign-in cipher. */
const cipherVector = z.string().length(16);
const cipherKey = z
  .string()
  .refine((key) => [16, 24, 32].includes(key.length), 'must hold 16, 24 or 32 characters');
const address = z.string().refine((url) => !url.endsWith('/'), 'must not end with "/"');
/** A whole address, or a path on the server that the app itself came from. */
const page = z.union([z.url(), z.string().startsWith('/')], 'must be an address or a path');
const pathByLanguage = z.record(z.enum(['en-US', 'id-ID']), z.string().startsWith('/'));
const functionCode = z.base64().length(56);

/**
 * Everything that differs from one build to the next. A build reads one file of these values
 * (see scripts/configure.ts) and fails with the name of a key that is missing or misspelt.
 */
export const appConfigSchema = z.strictObject({
  /** Silences the debug log, and turns off the prefilled forms that make trying the app quick. */
  production: z.boolean(),
  /** Whether `npm run dev` swaps changed templates and styles into the running page, or loads it anew. */
  hmr: z.boolean(),
  /** "pwa" registers the service worker. */
  platform: z.string(),
  /** major.minor.patch of the app, as travellers see it. */
  version: z.string().regex(/^\d+\.\d+\.\d+$/),

  // Servers. An empty address means the server that the app itself came from.
  serverUrl: address,
  assetUrl: address,
  serverCorpUrl: address,
  serverWeatherUrl: address,
  /** The functions that keep the subscriptions to web push. */
  serverFunctionUrl: address,
  /** Each of those functions has an access code of its own. */
  subscribeEventFunctionCode: functionCode,
  subscribeCheckEventFunctionCode: functionCode,
  getAllNotificationFunctionCode: functionCode,
  deleteNotificationFunctionCode: functionCode,
  /** Third parties: a service that tells a device its public address, and a news outlet's RSS feed. */
  ipLookupUrl: page,
  newsFeedUrl: page,
  /** Where browsers post their events (see contract/analytics.ts). Empty: they report nothing. */
  serverAnalyticsUrl: address,
  /** The member build's web host: its links open in the app, and it tells which version is the newest. */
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

  // The account of all guests, and that of promotions, which the app only recognises.
  b2cUname: z.string(),
  b2cPwd: z.string(),
  b2cPromoUname: z.string(),
  b2cPromoPwd: z.string(),

  /** The password of all members' accounts with the sports community, which the airline keeps for them. */
  pacelyPwd: z.string().regex(/^[A-Za-z0-9]{16}$/),
  /** The picture of the community's programme, and of events and posts that have none. */
  imgValeSportTmp: page,

  // Prefills the login form, except in production.
  loginTestUser: z.string(),
  loginTestPass: z.string(),

  defaultLanguage: z.string(),
  supportedLanguages: z.array(z.string()).min(1),
  defaultCurrency: z.string(),
  supportedCurrencies: z.array(z.string()).min(1),

  /** Minutes that a traveller has to complete the passenger step. */
  timerMinuteToBook: z.number().int().positive(),
  disableRedeemMember: z.boolean(),
  /** People whom the app must not add to a booking: two names without blanks, joined by "|". */
  passengerBlackList: z.array(z.string().regex(/^[a-z]+\|[a-z]+$/i)),
  /** The home pages open with a notice that the airline's systems are being worked on. */
  isMaintenance: z.boolean(),

  // Payment gateways.
  /** Where the form of an online debit is posted. */
  epayUrl: page,
  /** A page of the member web site. Phones open it to post that form from. */
  epayStartUrl: page,
  /** Part of the app's host name. The payer has returned once a gateway opens an itinerary on such a host. */
  airlineWebDomain: z.string().min(1),
  /** Where the form of a card payment is posted. */
  epayCallbackUrl: page,
  /** The script of the gateway for cargo insurance, which shows its page inside the app's. */
  espayScriptUrl: page,
  /** The merchant key with which it is paid, and the page of the app that the payer returns to. */
  espayKey: z.string(),
  backUrlEspay: page,
  /** The bank's digits before a booking's payment code: together they are its virtual account. */
  bcavano: z.string().regex(/^\d+$/),

  // For sharing a flight. What is shared is appended to each address.
  /** The tracking page of the web build, up to the value of its parameter `code`. */
  urlShareTracking: page,
  /** WhatsApp on phones, and in other browsers. */
  urlApiWA: z.url(),
  urlWebWA: z.url(),
  /** Must have a query already: "&url=" follows. */
  urlApiTwitter: z.url().includes('?'),
  urlWebFB: z.url(),
  /** Dialogs of the same site, none of which the app opens. */
  urlShareFB: z.url(),
  urlSendFB: z.url(),
  urlFeedFB: z.url(),
  urlFlightRadar: z.url(),

  /** Who helps travellers with their account. */
  customerContact: z.email(),

  /** Where travellers chat with the airline, and follow it. */
  contactPages: z.strictObject({ chat: z.url(), instagram: z.url(), twitter: z.url(), facebook: z.url() }),

  // Pages outside the app. The stores' are those of the app itself.
  storePages: z.strictObject({ android: z.url(), ios: z.url() }),
  /** The travel regulations on the airline's site: the search and the destination browser each have their page. */
  regulationPages: z.strictObject({ search: pathByLanguage, destinations: pathByLanguage }),
  webPages: z.strictObject({
    /** The airline's public site, whose other pages are found by their path. */
    airline: z.url(),
    privacyPolicy: z.url(),
    magazine: z.url(),
    marketplace: z.url(),
    hotel: z.url(),
    hotelDemo: z.url(),
    /** Shows a place by its coordinates. */
    maps: z.url(),
    cargo: z.url(),
    corporate: z.url(),
    groupBooking: z.url(),
    faqEnglish: z.url(),
    faqIndonesian: z.url(),
    /** Without a query: the app adds its own. */
    travelRequirements: z.url(),
    /** Where the partner clinic registers the airline's passengers. */
    rapidTestClinic: z.url(),
    swabTests: z.url(),
    /** Where the banner of a boarding pass leads, and that of flights from Bengkulu. */
    passPartner: z.url(),
    passPartnerBengkulu: z.url(),
    /** The catalogue of what is sold on board, a PDF. */
    onBoardCatalogue: z.url(),
    freeTestTerms: z.url(),
    /** Where a ticket from the airline's own channels is turned into a voucher. */
    refund: z.url(),
  }),
  /** The public key under which browsers subscribe to push messages. */
  vapidKey: z.base64url(),
  /** The worker with which the push-messaging SDK reaches browsers. Only "pwa" loads it. */
  webPushWorkerUrl: z.url(),
});

export type AppConfig = Readonly<z.infer<typeof appConfigSchema>>;

/** Settings that may refer to the server of the app itself. Phones don't use `serverAnalyticsUrl`. */
const places = Object.entries(appConfigSchema.shape)
  .filter(([name, type]) => (type === address || type === page) && name !== 'serverAnalyticsUrl')
  .map(([name]) => name as keyof AppConfig);

/** For phone builds, which aren't loaded from a server. */
export const phoneConfigSchema = appConfigSchema.superRefine((config, faults) => {
  for (const name of places)
    if (!z.url().safeParse(config[name]).success)
      faults.addIssue({ code: 'custom', path: [name], message: 'must be a whole address for phones' });
});
