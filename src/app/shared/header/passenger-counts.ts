/*
 * Turns the passenger numbers of a booking into display texts. Three hand-overs may carry them
 * under different property names; the first one present is mapped to the same three positions, and
 * each number then gets its singular or plural word.
 */
import { Handover } from '../../core/page-state/handover';

/** The hand-overs with the number of passengers. Only the first that exists counts, even with zeros. */
interface CountSources {
  requestBooking?: { Adult?: number; Child?: number; Infant?: number };
  dataForCc?: { adtCount?: number; chdCount?: number; infCount?: number };
  holdBookingRequest?: { PaxAdult?: number; PaxChild?: number; PaxInfant?: number };
}

export const COUNT_SOURCES = new Handover<CountSources>([]);

export interface PassengerCounts {
  adults: string;
  children: string;
  infants: string;
}

/** "2 Adult(s)", "1 Child", …; empty where there are none. */
export function passengerCounts({
  requestBooking,
  dataForCc,
  holdBookingRequest,
}: CountSources): PassengerCounts {
  // Tests for the object, not its numbers: { Adult: 0 } ends the search here. Its fourth argument
  // replaces the singular, so one infant reads "1 Infant(s)".
  if (requestBooking)
    return texts(requestBooking.Adult, requestBooking.Child, requestBooking.Infant, 'Infant(s)');
  if (dataForCc) return texts(dataForCc.adtCount, dataForCc.chdCount, dataForCc.infCount);
  return texts(holdBookingRequest?.PaxAdult, holdBookingRequest?.PaxChild, holdBookingRequest?.PaxInfant);
}

/**
 * The defaults turn missing numbers into zero, so without any hand-over all three texts are empty.
 */
function texts(adults = 0, children = 0, infants = 0, infant = 'Infant'): PassengerCounts {
  return {
    adults: count(adults, 'Adult', 'Adult(s)'),
    children: count(children, 'Child', 'Children'),
    infants: count(infants, infant, 'Infant(s)'),
  };
}

/**
 * With 'Child' and 'Children', 0 gives an empty text, 1 gives "1 Child" and 2 gives "2 Children".
 */
function count(number: number, one: string, many: string): string {
  return number ? `${number} ${number === 1 ? one : many}` : '';
}
