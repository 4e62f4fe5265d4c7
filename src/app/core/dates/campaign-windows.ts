import { clock } from './clock';
import { type DateInput, dateTostring, dayCompare, isDateInRange } from './calendar';

/*
 * A window excludes both its limits, which are midnights. So the last day is outside, and the first day is
 * inside only for a date with a time.
 */

/** The top-spender event, by the day of booking. */
export const isEventEffectiveDOI = (date: DateInput) => isDateInRange(date, '2021-09-08', '2021-09-14');
/** The top-spender event, by the day of travel. */
export const isEventEffectiveDOT = (date: DateInput) => isDateInRange(date, '2021-09-08', '2021-11-01');

/** Whether a travel date is under the health rules: documents are required, and children can't travel. */
export const isPandemicTime = (date: DateInput) => isDateInRange(date, '2000-07-06', '2021-10-24');

/** The holiday of 2021 on which nobody aged 18 or less might travel. */
export const isIdulAdha1442 = (date?: DateInput) => isDateInRange(date, '2021-07-18', '2021-07-26');

/** The premium-class event, by the day of booking, which is today. */
export const isDateKV05Isued = () => isDateKV05Travel(dateTostring(clock.now()));
/** The premium-class event, by the day of travel. */
export const isDateKV05Travel = (date: DateInput) => isDateInRange(date, '2021-12-31', '2022-07-01');
/** Whether a premium ticket that is sold now comes with the event's gift. */
export const hasGiftKV05 = (travel: DateInput) => isDateKV05Isued() && isDateKV05Travel(travel);

/** The days since 31 July 2021. From 1 on, the lounge of the premium class is sold by the code "LKRV". */
export const isReadyLkrv = (): number => dayCompare(clock.now(), '2021-07-31');
