/*
 * Holds the texts and the one switch by which grids that share a component differ. The token's
 * factory supplies translation keys and heeds Covid, so a hub provides `GRID_STYLE` only to
 * deviate, as with `olderStyle`.
 */
import { InjectionToken } from '@angular/core';

/** The differences between the grids. Each text may be a key. */
export interface GridStyle {
  dining: string;
  diningPromise: string;
  addOns: string;
  total: string;
  payment: string;
  /**
   * If false, no tile is paused, whatever the health store holds.
   */
  heedsCovid: boolean;
}

export const GRID_STYLE = new InjectionToken<GridStyle>('GRID_STYLE', {
  factory: () => ({
    dining: 'page.book.label.flight_mmb_dining_exp',
    diningPromise: 'page.book.label.flight_mmb_new_exp_with_us',
    addOns: 'page.book.label.flight_mmb_custom_add_on',
    total: 'page.book.label.flight_mmb_total_amount',
    payment: 'page.book.label.flight_mmb_payment',
    heedsCovid: true,
  }),
});

export const olderStyle: GridStyle = {
  dining: 'Dining Experience',
  diningPromise: 'Get your new experience flying with us',
  addOns: 'Custom Add-ons',
  total: 'Total Amount:',
  payment: 'Payment',
  heedsCovid: false,
};
