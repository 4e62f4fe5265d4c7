/*
 * Lists the service tiles that both homes share, each paired with the action that a tap starts.
 * The actions get the `HomeStore` as an argument, since this constant exists before any store
 * does. What differs between the homes is looked up at the tap: `home.kind.promoPath` gives
 * '/mypromo' for members and '/public/mypromo' for guests.
 */
import type { Tile } from '../tile-grid.component';
import type { HomeStore } from './home.store';

export interface ServiceTile extends Tile {
  /**
   * The result is `unknown` because the actions resolve to different things: `gotoPage` to a
   * boolean, `comingSoon` to nothing.
   */
  open: (home: HomeStore) => Promise<unknown>;
}

/** The services of both homes, as they stand on the page. */
export const serviceTiles: readonly ServiceTile[] = [
  { label: 'My Promo', picture: '/pictures/promo.svg', open: (home) => home.gotoPage(home.kind.promoPath) },
  { label: 'Multi-Pay', picture: '/pictures/multi-pay.svg', open: (home) => home.comingSoon('multipay') },
  { label: 'Dine & Shop', picture: '/pictures/meal.svg', open: (home) => home.gotoDineShop() },
  {
    label: 'Entertainment',
    picture: '/pictures/entertainment.svg',
    open: (home) => home.comingSoon('entertainment'),
  },
  {
    label: 'Transportation',
    picture: '/pictures/transport.svg',
    open: (home) => home.comingSoon('transport'),
  },
  { label: 'Valers', picture: '/pictures/magazine.svg', open: (home) => home.gotoPromo(home.sites.magazine) },
  { label: 'Tracking', picture: '/pictures/tracking.svg', open: (home) => home.gotoTracking() },
  { label: 'Shield', picture: '/pictures/insurance.svg', open: (home) => home.gotoPage('/cargo') },
  {
    label: 'Tokopedia',
    picture: '/pictures/marketplace.svg',
    open: (home) => home.gotoPromo(home.sites.marketplace),
  },
  { label: 'Hotel', picture: '/pictures/hotel.svg', open: (home) => home.gotoHotel() },
  { label: 'Restaurant', picture: '/pictures/restaurant.svg', open: (home) => home.comingSoon('restaurant') },
  { label: 'Voucher', picture: '/pictures/voucher.svg', open: (home) => home.gotoVoucher() },
  { label: 'Explore', picture: '/pictures/explore.svg', open: (home) => home.comingSoon('explorer') },
  {
    label: 'Cargo',
    picture: '/pictures/cargo.svg',
    // Uses the system's browser, whose visit isn't held as a detour, so the other tiles keep
    // working while it is open.
    open: (home) => home.gotoPromoSystemBrowser(home.sites.cargo),
  },
  {
    label: 'Corporate',
    picture: '/pictures/corporate.svg',
    open: (home) => home.gotoPromo(home.sites.corporate),
  },
];
