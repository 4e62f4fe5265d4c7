/**
 * The names under which pages keep values in the browser. Devices hold data that earlier runs stored, so a name
 * never changes. Values are JSON, or plain text where the comment says so. What the first load reads is named
 * where it is read, mostly in `sessionStore`.
 */
export const StorageKeys = {
  // Guests' recent lists, in local storage: purchases by booking code, and the last seven searches.
  recent_buy_data: 'recent_buy_data',
  recent_flight_data: 'recent_flight_data',

  // What is known of bookings, in local storage.
  /** The ways to pay that were chosen last, by the payment codes of their bookings. */
  chosenWays: 'chosenWays',
  /** The extras that bookings had after their last payment, by their payment codes. */
  paidExtras: 'paidExtras',

  // The device, in local storage.
  /** Whether the traveller agreed to analytics. */
  allowTracking: 'allowTracking',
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
} as const;
