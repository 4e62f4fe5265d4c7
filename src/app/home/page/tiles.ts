import type { Tile } from '../tile-grid.component';
import type { HomeStore } from './home.store';

export interface ServiceTile extends Tile {
  open: (home: HomeStore) => Promise<unknown>;
}

/** The services of both homes, as they stand on the page. */
export const serviceTiles: readonly ServiceTile[] = [
  { label: 'My Promo', picture: 'promo.png', open: (home) => home.gotoPage(home.kind.promoPath) },
  { label: 'Multi-Pay', picture: 'multi-pay.png', open: (home) => home.comingSoon('multipay') },
  { label: 'Dine & Shop', picture: 'dine-and-shop.png', open: (home) => home.gotoDineShop() },
  { label: 'Entertainment', picture: 'entertainment.png', open: (home) => home.comingSoon('entertainment') },
  { label: 'Transportation', picture: 'transport.png', open: (home) => home.comingSoon('transport') },
  { label: 'Valers', picture: 'valers.png', open: (home) => home.gotoPromo(home.sites.magazine) },
  { label: 'Tracking', picture: 'tracking-flight.png', open: (home) => home.gotoTracking() },
  { label: 'Shield', picture: 'shield.png', open: (home) => home.gotoPage('/cargo') },
  { label: 'Tokopedia', picture: 'tokopedia.png', open: (home) => home.gotoPromo(home.sites.marketplace) },
  { label: 'Hotel', picture: 'hotel.png', open: (home) => home.gotoHotel() },
  { label: 'Restaurant', picture: 'restaurant.png', open: (home) => home.comingSoon('restaurant') },
  { label: 'Voucher', picture: 'voucher.png', open: (home) => home.gotoVoucher() },
  { label: 'Explore', picture: 'explore.png', open: (home) => home.comingSoon('explorer') },
  { label: 'Cargo', picture: 'cargo.png', open: (home) => home.gotoPromoSystemBrowser(home.sites.cargo) },
  { label: 'Corporate', picture: 'corporate.png', open: (home) => home.gotoPromo(home.sites.corporate) },
];
