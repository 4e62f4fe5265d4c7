import type { PaymentOptionGroup } from 'contract/payment';
import { PaymentTypeEnum } from '../../core/constants/enums';
import type { ListedChannel } from '../purchase/payment-method-handover';
import { atmBanks, stores } from '../purchase/payment-options';
import { isPromoted } from '../purchase/promotion-link';
import type { StepHandover } from '../steps/engine/step-handover';

/** A choice among the airline's own channels. */
export interface ChannelList {
  /** For a hand-over of another type nothing is listed. */
  readonly paymentType: PaymentTypeEnum;
  /** Follows "Payment with". A text or its key. */
  readonly method: string;
  readonly pick: (groups: readonly PaymentOptionGroup[]) => ListedChannel[];
  /** Whose promotion leaves which channel. That of anybody else leaves none. */
  readonly promotion: { method: 'ATM' | 'RETAIL'; channel: string };
  /** Whether a channel that isn't available is shown as such. */
  readonly heedsAvailability: boolean;
}

export const bankList: ChannelList = {
  paymentType: PaymentTypeEnum.ATM,
  method: 'ATM',
  pick: atmBanks,
  promotion: { method: 'ATM', channel: 'ATM BNI' },
  heedsAvailability: true,
};

export const storeList: ChannelList = {
  paymentType: PaymentTypeEnum.MERCHANT,
  method: 'page.book.label.flight_payment_retail',
  pick: stores,
  promotion: { method: 'RETAIL', channel: 'Indomart' },
  heedsAvailability: false,
};

export function visibleChannels(
  { pick, promotion }: ChannelList,
  groups: readonly PaymentOptionGroup[],
  promoCode: string | undefined,
): ListedChannel[] {
  if (promoCode === undefined) return pick(groups);
  return isPromoted(promotion.method, promoCode)
    ? pick(groups).filter(({ name }) => name === promotion.channel)
    : [];
}

/** What the terms of a bank or store get. The hold request has the miles in it, so their summaries stay behind. */
export function channelHandover(
  handover: StepHandover,
  otherData: StepHandover['otherData'],
  chosen: ListedChannel,
): StepHandover & { useMileage?: boolean } {
  const { holdBookingRequest, dataSsr, bookingSum, currencyCode, paymentType, recordLocator } = handover;
  const { isB2C, keySelected, selectedBundles, paymentStorage, dataVoucher, isCreditFile } = handover;
  return {
    ...{ holdBookingRequest, dataSsr, bookingSum, currencyCode, paymentType, recordLocator, isB2C },
    ...{ keySelected, otherData, paymentStorage, dataVoucher, isCreditFile },
    selectedPayType: { ...chosen, checked: true },
    selectedBundles: selectedBundles ?? [null, null],
    ...(holdBookingRequest && { useMileage: holdBookingRequest.IsMiles }),
  };
}
