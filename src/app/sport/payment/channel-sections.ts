import type { PaymentOptionGroup } from 'contract/payment';
import { type PaymentEntry, wallets } from '../../payment/hub/channels';
import { bcaLogo, walletLogo } from '../../payment/purchase/logos';
import { atmBanks, stores } from '../../payment/purchase/payment-options';
import { leavesChannel } from '../../payment/purchase/promotion-link';

/** A way to pay: its name or the key of it, with a logo or an icon. Without a channel, it takes no memberships. */
export interface ChannelTile extends PaymentEntry {
  name: string;
  imageUrl?: string;
  icon?: string;
}

export interface ChannelSection {
  heading: string;
  tiles: readonly ChannelTile[];
  /** Whether the tiles come from the airline, and may still be loading. */
  isListed?: true;
}

/** Returns the ways to pay for a membership. A promotion hides bank transfers and stores unless it is for them. */
export function channelSections(
  groups: readonly PaymentOptionGroup[],
  promoCode: string | undefined,
): ChannelSection[] {
  const sections: (ChannelSection | false)[] = [
    {
      heading: 'Instant Payment',
      tiles: wallets.map((wallet) => ({
        name: wallet.desc,
        imageUrl: walletLogo(wallet.name),
        channel: 'wallet',
        wallet,
      })),
    },
    {
      heading: 'Transfer Virtual Account',
      tiles: [{ name: 'BCA Virtual Account', imageUrl: bcaLogo }],
    },
    leavesChannel('ATM', promoCode) && { heading: 'Transfer', tiles: atmBanks(groups), isListed: true },
    {
      heading: 'Credit/Debit Online',
      tiles: [
        { name: 'page.book.label.flight_payment_credit', icon: 'card-outline', channel: 'card' },
        {
          name: 'page.book.label.flight_payment_online_debit',
          icon: 'laptop-outline',
          channel: 'onlineDebit',
        },
      ],
    },
    { heading: 'Voucher', tiles: [{ name: 'page.book.label.voucher_label', icon: 'pricetag-outline' }] },
    leavesChannel('RETAIL', promoCode) && {
      heading: 'Payment Retails',
      tiles: stores(groups),
      isListed: true,
    },
  ];
  return sections.filter((section) => !!section);
}
