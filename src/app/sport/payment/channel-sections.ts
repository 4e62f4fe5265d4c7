import type { PaymentOptionGroup } from 'contract/payment';
import { mainOffers } from '../../payment/hub/offers';
import { bcaLogo } from '../../payment/purchase/logos';
import { atmBanks, stores } from '../../payment/purchase/payment-options';
import { leavesChannel } from '../../payment/purchase/promotion-link';

/** A way to pay: its name or the key of it, with a logo or an icon. */
export interface ChannelTile {
  name: string;
  logo?: string;
  icon?: string;
  isAvailable: boolean;
}

export interface ChannelSection {
  heading: string;
  tiles: readonly ChannelTile[];
  /** The airline names these, and may not have answered yet. */
  isListed?: true;
}

/**
 * The ways to pay that stand beside a membership. A promotion leaves only its own. All lead to the payment hub, and
 * what that doesn't take for a membership is not promised here.
 */
export function channelSections(
  groups: readonly PaymentOptionGroup[],
  due: number,
  promoCode: string | undefined,
): ChannelSection[] {
  const hub = mainOffers({ kind: 'membership', due, promoCode });
  const listed = (names: readonly { name: string; imageUrl: string }[], isAvailable: boolean) =>
    names.map(({ name, imageUrl }) => ({ name, logo: imageUrl, isAvailable }));
  const bca = { name: 'BCA Virtual Account', logo: bcaLogo, isAvailable: hub.transfer };
  const card = { name: 'page.book.label.flight_payment_credit', icon: 'card-outline', isAvailable: true };
  const voucher = {
    name: 'page.book.label.voucher_label',
    icon: 'pricetag-outline',
    isAvailable: hub.voucherEntry,
  };

  const sections: (ChannelSection | false)[] = [
    { heading: 'Transfer Virtual Account', tiles: [bca] },
    leavesChannel('ATM', promoCode) && {
      heading: 'Transfer',
      tiles: listed(atmBanks(groups), hub.transfer),
      isListed: true,
    },
    hub.card && { heading: 'Credit/Debit Online', tiles: [card] },
    { heading: 'Voucher', tiles: [voucher] },
    leavesChannel('RETAIL', promoCode) && {
      heading: 'Payment Retails',
      tiles: listed(stores(groups), hub.stores),
      isListed: true,
    },
  ];
  return sections.filter((section) => !!section);
}
