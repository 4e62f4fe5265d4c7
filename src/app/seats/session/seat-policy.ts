/** How one seat flow differs from the others. */
export interface SeatPolicy {
  /**
   * The tap that chooses a seat assigns it, and a second tap on it asks to give it up. Otherwise choices wait until
   * the flow calls `assign`.
   */
  assignsAtOnce: boolean;
  /** Whether a seat is cancelled together with the service of its zone. */
  cancelsZone: boolean;
  /** Whether the fare counts: a bundle is named to the airline, and Her Journey has its regular seats for nothing. */
  knowsFare: boolean;
  /** Whether a seat that the booking holds without a price counts as chosen, and so can be cancelled. */
  showsUnpricedSeats: boolean;
  /** Who counts as the buyer where a guest's and a member's are held side by side: by default the guest's. */
  prefersMember?: boolean;
  /** The seat comes with the dining experience: it is free, and sold under no zone. */
  isDining?: boolean;
  /** Seats of fellow passengers whom this flow doesn't serve. Nobody can choose them. */
  companionSeats?: readonly string[];
}
