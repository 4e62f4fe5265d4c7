import dayjs from 'dayjs/esm';
import relativeTime from 'dayjs/esm/plugin/relativeTime';
import { type DateInput, toDate } from './calendar';
import { clock } from './clock';

dayjs.extend(relativeTime);

/** "2 hours ago", in English unless a language is given. */
export function getTimeAgo(date: DateInput, language = 'en'): string {
  return dayjs(toDate(date)).locale(language.slice(0, 2)).from(clock.now());
}
