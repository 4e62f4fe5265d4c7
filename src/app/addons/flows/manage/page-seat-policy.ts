import type { SeatPolicy } from '../../../seats/session/seat-policy';

/** The older hub's pages ignore fares and the zones' services, and assign a seat only on "Confirm". */
export const pageSeatPolicy: SeatPolicy = {
  assignsAtOnce: false,
  cancelsZone: false,
  knowsFare: false,
  showsUnpricedSeats: true,
  prefersMember: true,
};
