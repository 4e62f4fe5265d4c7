/*
 * Numbers that records, storage and the back end's answers carry. They are part of those formats: a member
 * may be added, but none may change its number.
 */

/** The trip list that a screen shows. */
export const ScheduleTypeEnum = {
  BOARDINGPASS: 3,
  TRACKING: 4,
} as const;
export type ScheduleTypeEnum = ValueOf<typeof ScheduleTypeEnum>;

/** The kinds of empty or blocked screens. */
export const PageTypeEnum = {
  UPCOMING: 0,
  INBOX: 1,
  PENDING_PAYMENT: 2,
  DISABLE_NOTIFICATION: 3,
  NOT_ALLOW_MMB: 4,
  PROCESS_PAYMENT: 5,
  MEALS_EMPTY: 6,
  SOUVRA_EMPTY: 7,
  CHECK_PAYMENT: 8,
  NOT_ALLOW_CHECKIN: 9,
  NOT_ALLOW_INT_FLT: 10,
  PENDING_PAYMENT_B2C: 11,
  TRACKING: 12,
  NOT_ALLOW_FOC: 13,
  RAPID_TEST: 14,
  PROCESS_PAYMENT_STATUS: 15,
  ZUDADADUVI_EMPTY: 16,
  WRAPPING_EMPTY: 17,
  LAPSED: 18,
  /** Like `LAPSED`, for an order without flights, such as a membership. */
  LAPSED_ORDER: 19,
} as const;
export type PageTypeEnum = ValueOf<typeof PageTypeEnum>;

/** The shelves of the dine-and-shop catalogue. */
export const DineShopTypeEnum = { FOODS: 0, DRINKS: 1 } as const;
export type DineShopTypeEnum = ValueOf<typeof DineShopTypeEnum>;

/** `bookingInfo.bookingStatus` of a booking. */
export const BookingStatusEnum = {
  DEFAULT: 0,
  HOLD: 1,
  CONFIRMED: 2,
  CLOSED: 3,
  HOLD_CANCELED: 4,
  PENDING_ARCHIVE: 5,
  ARCHIVED: 6,
} as const;
export type BookingStatusEnum = ValueOf<typeof BookingStatusEnum>;

/** `chargeType` of a fare's or a fee's charge. */
export const ChargeTypeEnum = {
  FARE_PRICE: 0,
  DISCOUNT: 1,
  INCLUDED_TRAVEL_FEE: 2,
  INCLUDED_TAX: 3,
  TRAVEL_FEE: 4,
  TAX: 5,
  SERVICE_CHARGE: 6,
  PROMOTION_DISCOUNT: 7,
  CONNECTION_ADJUSTMENT_AMOUNT: 8,
  ADD_ON_SERVICE_PRICE: 9,
  FARE_POINTS: 10,
  DISCOUNT_POINTS: 11,
  INCLUDED_ADD_ON_SERVICE_FEE: 16,
  ADD_ON_SERVICE_FEE: 17,
  ADD_ON_SERVICE_MARKUP: 18,
  FARE_SURCHARGE: 19,
  LOYALTY: 20,
  CALCULATED: 256,
  NOTE: 512,
} as const;
export type ChargeTypeEnum = ValueOf<typeof ChargeTypeEnum>;

/** The push messages that a traveller can subscribe to. */
export const PushNotificationType = { BookingPayment: 0, FlightOnBoard: 1, Promotions: 2 } as const;
export type PushNotificationType = ValueOf<typeof PushNotificationType>;

/** `liftStatus` of a passenger on a segment. */
export const LiftStatusEnum = { DEFAULT: 0, CHECKED_IN: 1, BOARDED: 2, NO_SHOW: 3 } as const;
export type LiftStatusEnum = ValueOf<typeof LiftStatusEnum>;

/** The channel that a payment step works with. MERCHANT is a convenience store. */
export const PaymentTypeEnum = {
  ATM: 0,
  CREDIT_CARD: 1,
  DEBIT_ONLINE: 2,
  MERCHANT: 3,
  WALLET: 4,
  VOUCHER: 5,
} as const;
export type PaymentTypeEnum = ValueOf<typeof PaymentTypeEnum>;

/** The memberships of the sports community. */
export const MembershipCategoryEnum = { VALESPORT: 1, VALELIFESTYLE: 2 } as const;
export type MembershipCategoryEnum = ValueOf<typeof MembershipCategoryEnum>;

/** An add-on item is NEW until it is sold, and DEFAULT once the booking has it. Only new ones are sold. */
export const SsrItemState = { NEW: 0, DEFAULT: 1 } as const;
export type SsrItemState = ValueOf<typeof SsrItemState>;

/** The same for in-flight surprises. One that is chosen again while the booking has it stays DEFAULT. */
export const SurpriseSsrState = { NEW: 0, DEFAULT: 1 } as const;
export type SurpriseSsrState = ValueOf<typeof SurpriseSsrState>;

type ValueOf<T> = T[keyof T];
