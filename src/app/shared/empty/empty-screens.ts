/*
 * Describes the empty screens as plain data: a picture or icon, the texts and at most one button
 * for each kind. `EmptyScreenComponent` picks the row by its `type`, translates the texts and
 * turns the button's action into an output: "find" leaves through `buttonEmpty`, the others as a
 * `WayOut`. The table is partial, so a kind may have no row; the component then falls back to
 * empty texts.
 */
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import { PageTypeEnum } from '../../core/constants/enums';

/** What the button of an empty screen does. */
export type EmptyScreenAction = 'book' | 'pay' | 'itinerary' | 'home' | 'status' | 'find';

/** Emitted by the button of an empty screen, with what the screen knows about the booking. */
export interface WayOut {
  /**
   * "find" can't occur here, because `act` returns before it emits a `WayOut` for it.
   */
  action: Exclude<EmptyScreenAction, 'find'>;
  bc?: string;
  booking?: BookingRecord;
  stations: readonly JourneyStationDetail[];
}

/**
 * Only the title is required. The component replaces a missing message, phone or button text with
 * the empty text.
 */
export interface EmptyScreen {
  /** In the asset store. */
  picture?: string;
  pictureAlt?: string;
  /**
   * The name must have been registered with `addIcons`; `EmptyScreenComponent` does so for "mail"
   * only, so a new icon has to be added there too.
   */
  icon?: string;
  /** Keys or plain texts; two of them make two lines. */
  title: string | [string, string];
  message?: string;
  /** The key of a number that a tap dials. */
  phone?: string;
  /**
   * Reaches the host element as the attribute `data-unpaid`, which is absent where this is not
   * set.
   */
  isUnpaid?: boolean;
  /**
   * The text is a key or a plain sentence, as with the title. `followsLanguage` is either `true`
   * or left out.
   */
  button?: { text: string; action: EmptyScreenAction; followsLanguage?: true };
}

const pictureAlt = 'No Flights';
/**
 * Objects to spread into a row, so that a picture and its alternative text, where it has one, stay
 * together.
 */
const pictures = {
  greeting: { picture: 'public/assets/imgs/welcome/img-greeting-2.svg', pictureAlt },
  emptyFlight: { picture: 'public/assets/imgs/commons/img-empty-flight2.svg', pictureAlt },
  notFound: { picture: 'public/assets/imgs/commons/page-not-found.svg', pictureAlt },
  paymentPending: { picture: 'public/assets/imgs/icon/payment-pending.svg' },
  paymentInProcess: { picture: 'public/assets/imgs/icon/i-payment trans.svg' },
  checkInRefused: { picture: 'public/assets/imgs/check-in/i-Working_check-in-not.svg' },
};

/**
 * Shared by the two kinds of pending payment, which differ only in their button: one pays, the
 * other opens the itinerary. The lapsed kinds use the same picture but aren't marked as unpaid.
 */
const unpaid = {
  ...pictures.paymentPending,
  title: 'template.empty.pending.payment.label.line1',
  message: 'template.empty.pending.payment.label.line2',
  isUnpaid: true,
};

/**
 * The reason is the middle part of the keys: "notallowfoc" gives
 * `template.empty.notallowfoc.label.line1` to `line3`, the first two for the title and the third
 * for the message. A new reason needs all three texts in both languages. The full keys stand
 * nowhere in the code, so a search for one won't lead here.
 */
function checkInRefused(reason: string): EmptyScreen {
  const text = `template.empty.${reason}.label`;
  return { ...pictures.checkInRefused, title: [`${text}.line1`, `${text}.line2`], message: `${text}.line3` };
}

/** Without `PROCESS_PAYMENT_STATUS`, which has a component of its own. */
export const emptyScreens: Partial<Record<PageTypeEnum, EmptyScreen>> = {
  [PageTypeEnum.UPCOMING]: {
    title: 'template.empty.upcoming.label.line1',
    button: { text: 'button.book.flight', action: 'book' },
  },
  [PageTypeEnum.INBOX]: {
    icon: 'mail',
    title: 'template.empty.inbox.label.line1',
    message: 'template.empty.inbox.label.line2',
  },
  [PageTypeEnum.PENDING_PAYMENT]: {
    ...unpaid,
    button: { text: 'itin.label.complete.your.payment', action: 'pay', followsLanguage: true },
  },
  [PageTypeEnum.PENDING_PAYMENT_B2C]: {
    ...unpaid,
    button: { text: 'page.book.label.flight_payment_see_detail', action: 'itinerary', followsLanguage: true },
  },
  [PageTypeEnum.LAPSED]: {
    ...pictures.paymentPending,
    title: 'template.empty.lapsed.label.line1',
    message: 'template.empty.lapsed.label.line2',
    button: { text: 'button.book.flight', action: 'book' },
  },
  [PageTypeEnum.LAPSED_ORDER]: {
    ...pictures.paymentPending,
    title: 'template.empty.lapsed.label.line1',
    button: { text: 'page.book.label.flight_payment_see_detail', action: 'itinerary' },
  },
  [PageTypeEnum.DISABLE_NOTIFICATION]: {
    ...pictures.notFound,
    title: 'template.empty.notif.disable.label.line1',
    message: 'template.empty.notif.disable.label.line2',
  },
  [PageTypeEnum.NOT_ALLOW_MMB]: {
    ...pictures.notFound,
    title: 'template.empty.notallowmmb.label.line1',
    message: 'template.empty.notallowmmb.label.line2',
    button: { text: 'template.empty.notallowmmb.label.btn', action: 'home' },
  },
  [PageTypeEnum.PROCESS_PAYMENT]: {
    ...pictures.paymentInProcess,
    title: 'template.empty.process.payment.label.line1',
    message: 'template.empty.process.payment.label.line2',
  },
  [PageTypeEnum.CHECK_PAYMENT]: {
    ...pictures.greeting,
    title: 'template.empty.checkpayment.label.line1',
    phone: 'page.contactus.label.question.phone',
  },
  [PageTypeEnum.NOT_ALLOW_CHECKIN]: checkInRefused('notallowcheckin'),
  [PageTypeEnum.NOT_ALLOW_INT_FLT]: checkInRefused('notallowintflt'),
  [PageTypeEnum.NOT_ALLOW_FOC]: checkInRefused('notallowfoc'),
  [PageTypeEnum.TRACKING]: {
    title: 'Your book number not found for tracking',
    button: { text: 'Find another', action: 'find' },
  },
  [PageTypeEnum.RAPID_TEST]: { ...pictures.emptyFlight, title: 'template.empty.rapid.label.line1' },
  [PageTypeEnum.MEALS_EMPTY]: { ...pictures.notFound, title: 'template.empty.mealempty.label.line1' },
  [PageTypeEnum.SOUVRA_EMPTY]: { ...pictures.notFound, title: 'template.empty.souvraempty.label.line1' },
  [PageTypeEnum.ZUDADADUVI_EMPTY]: { ...pictures.notFound, title: 'pcrSwab.label.unavailable' },
  [PageTypeEnum.WRAPPING_EMPTY]: { ...pictures.notFound, title: 'page.book.label.mmb_disabled' },
};
