import type { PaymentOptionGroup } from 'contract/payment';
import { PaymentTypeEnum } from '../../core/constants/enums';
import type { ListedChannel } from '../purchase/payment-method-handover';
import { atmBanks, stores } from '../purchase/payment-options';
import { isPromoted } from '../purchase/promotion-link';
import type { StepHandover } from '../steps/engine/step-handover';

/** A list of the airline's banks or stores. */
export interface ChannelList {
  /** For a hand-over of another type nothing is listed. */
  readonly paymentType: PaymentTypeEnum;
  /** Follows "Payment with". A text or its key. */
  readonly method: string;
  readonly pick: (groups: readonly PaymentOptionGroup[]) => ListedChannel[];
  /** The only channel left by a promotion of this kind. Any other promotion empties the list. */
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

/** The hand-over for a bank's or store's terms. Without the miles, since the hold request contains them. */
export function channelHandover(
  handover: StepHandover,
  otherData: StepHandover['otherData'],
  chosen: ListedChannel,
): StepHandover & { useMileage?: boolean } {
  const { holdBookingRequest } = handover;
  return {
    holdBookingRequest,
    dataSsr: handover.dataSsr,
    bookingSum: handover.bookingSum,
    currencyCode: handover.currencyCode,
    paymentType: handover.paymentType,
    recordLocator: handover.recordLocator,
    isB2C: handover.isB2C,
    keySelected: handover.keySelected,
    paymentStorage: handover.paymentStorage,
    dataVoucher: handover.dataVoucher,
    isCreditFile: handover.isCreditFile,
    otherData,
    selectedPayType: { ...chosen, checked: true },
    selectedBundles: handover.selectedBundles ?? [null, null],
    ...(holdBookingRequest && { useMileage: holdBookingRequest.IsMiles }),
  };
}
