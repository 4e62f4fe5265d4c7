import { clock } from './clock';
import { type DateInput, dateTostring, dayCompare, isDateInRange } from './calendar';

/*
 * Both days of a window are outside it: it opens after the midnight that begins its first day, and has
 * closed when its last day begins.
 */

/** The top-spender event, by the day of booking. */
export const isEventEffectiveDOI = (date: DateInput) => isDateInRange(date, '2021-09-08', '2021-09-14');
/** The top-spender event, by the day of travel. */
export const isEventEffectiveDOT = (date: DateInput) => isDateInRange(date, '2021-09-08', '2021-11-01');

/** Travel dates under the health rules: documents are asked for, and children stay at home. */
export const isPandemicTime = (date: DateInput) => isDateInRange(date, '2000-07-06', '2021-10-24');

/** The holiday of 2021 on which nobody aged 18 or less might travel. */
export const isIdulAdha1442 = (date?: DateInput) => isDateInRange(date, '2021-07-18', '2021-07-26');

/** The premium-class event, by the day of booking, which is today. */
export const isDateKV05Isued = () => isDateKV05Travel(dateTostring(clock.now()));
/** The premium-class event, by the day of travel. */
export const isDateKV05Travel = (date: DateInput) => isDateInRange(date, '2021-12-31', '2022-07-01');
/** Whether a premium ticket that is sold now comes with the event's gift. */
export const hasGiftKV05 = (travel: DateInput) => isDateKV05Isued() && isDateKV05Travel(travel);

/** The days since the premium-class lounge has had the code "LKRV", which holds once there is one. */
export const isReadyLkrv = (): number => dayCompare(clock.now(), '2021-07-31');
