import type { PaymentOptionGroup } from 'contract/payment';
import { bankLogo } from '../../payment/purchase/logos';
import { atmBanks, stores } from '../../payment/purchase/payment-options';
import { isPromoted, leavesChannel } from '../../payment/purchase/promotion-link';

/** A way to pay: its name or the key of it, with a logo or an icon. */
export interface ChannelTile {
  name: string;
  logo?: string;
  icon?: string;
  isAvailable?: false;
}

export interface ChannelSection {
  heading: string;
  tiles: readonly ChannelTile[];
  /** The airline names these, and may not have answered yet. */
  isListed?: true;
}

/** The ways to pay that stand beside a membership. A promotion leaves only its own, and alone brings the card. */
export function channelSections(
  groups: readonly PaymentOptionGroup[],
  promoCode: string | undefined,
): ChannelSection[] {
  const listed = (names: readonly { name: string; imageUrl: string }[]) =>
    names.map(({ name, imageUrl }) => ({ name, logo: imageUrl }));
  const bca = { name: 'BCA Virtual Account', logo: bankLogo('bca') };
  const card = { name: 'page.book.label.flight_payment_credit', icon: 'card-outline' };
  // No voucher pays a membership.
  const voucher = {
    name: 'page.book.label.voucher_label',
    icon: 'pricetag-outline',
    isAvailable: false,
  } as const;

  const sections: (ChannelSection | false)[] = [
    { heading: 'Transfer Virtual Account', tiles: [bca] },
    leavesChannel('ATM', promoCode) && {
      heading: 'Transfer',
      tiles: listed(atmBanks(groups)),
      isListed: true,
    },
    isPromoted('CC', promoCode) && { heading: 'Credit/Debit Online', tiles: [card] },
    { heading: 'Voucher', tiles: [voucher] },
    leavesChannel('RETAIL', promoCode) && {
      heading: 'Payment Retails',
      tiles: listed(stores(groups)),
      isListed: true,
    },
  ];
  return sections.filter((section) => !!section);
}
