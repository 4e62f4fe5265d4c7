import { dateTostring, toDateFromString } from '../../core/dates/calendar';
import { showFigure } from '../../core/money/figure.pipe';

/** "January 5, 2024" for "05-01-2024", in English for everybody. */
export function longDate(text: string): string {
  return dateTostring(toDateFromString(text, 'DD-MM-YYYY'), 'MMMM D, YYYY', 'en');
}

/** Cargo is paid in rupiah, whatever currency the traveller sees elsewhere. */
export function rupiah(amount?: number): string {
  return `IDR ${amount === undefined ? '-' : showFigure(amount)}`;
}
