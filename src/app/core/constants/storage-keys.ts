/**
 * The names under which the app keeps values in the browser. Devices hold data that earlier runs stored, so a
 * name never changes. Values are JSON, or plain text where the comment says so.
 */
export const StorageKeys = {
  // Sessions. A guest's may be in session storage, like some of earlier versions: readers look there first.
  /** The member's session. */
  credentials: 'credentials',
  /** The guests' session. */
  credentialsB2C: 'credentialsB2C',
  /** Text: when the guests' session was last opened or renewed. */
  lastB2CLogin: 'lastB2CLogin',
  /** Text: when the member's session was last renewed. */
  lastLoginMember: 'lastLoginMember',
  /** Text: the booking signature of the festival, in both storages. */
  credentialsBNV: 'credentialsBNV',

  // The member, in local storage until the sign-out.
  userDetail: 'userDetail',
  /** What is known of the member's company. */
  familyCorpMember: 'familyCorpMember',
  /** The HalcyraMiles card. */
  LoyaltyHX: 'LoyaltyHX',
  /** The TrailMiles card. */
  LoyaltyTrailMiles: 'LoyaltyTrailMiles',
  /** Whether the member wants promotions by mail. */
  isSpamPromo: 'isSpamPromo',
  /** The member's own data for the passenger forms. */
  autoFillMember: 'autoFillMember',
  /** Text: the booking code of the sports-membership payment. */
  valesport_PNR: 'valesport_PNR',

  // Recent lists, in local storage: purchases by booking code, and the last seven searches of each kind.
  recent_buy_data: 'recent_buy_data',
  recent_buy_data_member: 'recent_buy_data_member',
  recent_flight_data: 'recent_flight_data',
  recent_flight_data_member: 'recent_flight_data_member',
  /** Searches for the festival's flights. */
  recent_flight_data_bnv: 'recent_flight_data_bnv',
  recent_hotel_data: 'recent_hotel_data',
  /** The ways to pay that were chosen last, by the payment codes of their bookings. */
  chosenWays: 'chosenWays',
  /** The extras that bookings had after their last payment, by their payment codes. */
  paidExtras: 'paidExtras',

  // The device, in local storage.
  /** Whether the traveller agreed to analytics. */
  allowTracking: 'allowTracking',
  /** A `ScreenTypeEnum`. */
  ScreenType: 'ScreenType',
  /** Text "true" once the welcome page has been passed. */
  firstLoad: 'firstLoad',
  /** Text: "en-US" or "id-ID". */
  language: 'language',
  /** Text: the code of the display currency. */
  currency: 'currency',
  /** The rate from rupiah, with its currency and the time of the request. */
  currencyRate: 'currencyRate',
  /** Text: the browser's answer when asked to allow notifications. */
  notificationState: 'notificationState',
  /** The inbox messages opened on this device. */
  localMsg: 'local-msg',
  /** Text: the day, as DD/MM/YYYY, on which the update prompt was last shown. */
  isShownThisDay: 'isShownThisDay',
  /** Whether a sign-in to the sports community succeeded. */
  isValeLogin: 'isValeLogin',

  // Text "true" when a link has opened the phone app at the search or at /valeapplink. That page removes it.
  // In local storage.
  scheduleDeeplink: 'schedule-deeplink',
  valeScheduleDeeplink: 'vale-schedule-deeplink',

  /** The paths in this tab's history up to the current page, in session storage. */
  visitedPages: 'visitedPages',

  // The trip being booked, in session storage.
  /** Text: the promo code that the traveller came with. */
  PromoPaymentCode: 'PromoPaymentCode',
  /** The code of the booking that was last held or opened for its payment, or the session in which it is being made. */
  heldPNR: 'heldPNR',
  /** Text: "1", or "classpromo" when the promo code also sets the fare class. */
  StatusPromo: 'StatusPromo',
  /** Whether a company's booking hides the details of its fare. */
  hideDetailFareKey: 'hideDetailFareKey',
  /** Whether the travel dates call for health documents. */
  ISCOVID19: 'ISCOVID19',
  /** The answer to the upload of the health documents. */
  dataUploadFile: 'dataUploadFile',
  /** Where the passengers say they have been lately. */
  last14DaysTripKey: 'last14DaysTripKey',
  /** The hotel booking being paid; the booking code follows the name, in capitals. */
  hotelCheckoutPrefix: 'HOTELCHECKOUT',

  // Earlier versions may have left these. Nothing writes them any more.
  forgetpasskey: 'forgetpasskey',
  registeruser: 'registeruser',
  /** A guest's upcoming flights. */
  upcomingb2ckey: 'upcomingb2ckey',
} as const;
