/** How one seat flow differs from the others. */
export interface SeatPolicy {
  /**
   * Whether the tap that chooses a seat also assigns it, and a second tap asks to give it up. Otherwise,
   * choices wait until the flow calls `assign`.
   */
  assignsAtOnce: boolean;
  /** Whether a seat is cancelled together with the service of its zone. */
  cancelsZone: boolean;
  /** Whether the fare counts: requests then name a bundle, and Her Journey has free regular seats. */
  knowsFare: boolean;
  /** Whether a seat that the booking holds without a price counts as chosen, and so can be cancelled. */
  showsUnpricedSeats: boolean;
  /** Whether the member counts as the buyer if there is also a guest session. By default, the guest does. */
  prefersMember?: boolean;
  /** The seat comes with the dining experience: it is free, and sold under no zone. */
  isDining?: boolean;
  /** Seats of fellow passengers whom this flow doesn't serve. Nobody can choose them. */
  companionSeats?: readonly string[];
}
