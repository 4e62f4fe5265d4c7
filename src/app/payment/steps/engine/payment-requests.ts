import type { HotelCheckoutRequest } from 'contract/hotel';
import type { BankPaymentRequest, WalletPaymentRequest } from 'contract/payment';
import { PaymentTypeEnum } from '../../../core/constants/enums';
import type { CredentialsService } from '../../../core/session/credentials.service';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import { redeemRequest } from '../../purchase/redeem';
import { signatureOf } from '../../purchase/signature';
import type { StepHandover } from './step-handover';

/* Requests that start the payment of a held booking. None names an amount: the airline takes what is due. */

type Payer = Pick<CredentialsService, 'activeCredentials' | 'loyaltyHX' | 'loyaltyTrailMiles'>;

/** The gateway's numbers: for the product Klik BCA, and for cards and wallets with a code. */
const klikBca = 1;
const anyWallet = 2;

export function walletRequest(
  handover: StepHandover,
  payer: Payer,
  WalletCode: string | undefined,
  PaymentKindType = anyWallet,
): WalletPaymentRequest {
  return {
    ...payment(handover, payer),
    PaymentType: PaymentTypeEnum.WALLET,
    PaymentKindType,
    UserId: '',
    WalletCode,
  };
}

/** A hotel is never paid with miles, so its request doesn't mention them. */
export function hotelCardRequest(
  recordLocator: string,
  payer: Payer,
  WalletCode: string | undefined,
): WalletPaymentRequest {
  return {
    ...walletRequest({ recordLocator }, payer, WalletCode),
    IsMiles: undefined,
    UseTrailMiles: undefined,
  };
}

export function bankRequest(handover: StepHandover, payer: Payer, UserId: string): BankPaymentRequest {
  return { ...payment(handover, payer), PaymentType: klikBca, UserId };
}

export function checkoutRequest(hotel: HotelPayment, payer: Payer): HotelCheckoutRequest {
  const { ContactGuest, HotelChoosen } = hotel;
  if (!ContactGuest || !HotelChoosen) throw new Error('There is no hotel order to check out');
  return {
    // Getters, since a refused request is repeated in the renewed session, with other tokens.
    get NavitaireToken() {
      return payer.activeCredentials?.navitaire_token ?? '';
    },
    get HotelToken() {
      return payer.activeCredentials?.hotel_token ?? '';
    },
    Contact: ContactGuest.PaxContact,
    CurrencyCode: hotel.RoomChoosen.rateInfo.currency,
    Guest: ContactGuest.GuestHotel,
    OrderToken: hotel.DataCommit.token,
    StationCode: '',
    Hotelid: HotelChoosen.id,
  };
}

function payment(handover: StepHandover, payer: Payer) {
  // Hotels and memberships have no passengers: they count as one adult, and leave out the children.
  const travellers = handover.isValeSportPayment ? undefined : handover.dataForCc;
  const counts = {
    PaxElderly: travellers?.elderCount ?? 0,
    PaxAdult: travellers?.adtCount ?? 1,
    PaxChild: travellers?.chdCount ?? 0,
    PaxInfant: travellers?.infCount ?? 0,
  };
  return {
    RecordLocator: handover.recordLocator ?? '',
    Signature: signatureOf(handover, payer),
    PaxCount: travellers?.paxCount ?? 1,
    IsBundling: false,
    CustomerNumber: payer.activeCredentials?.customer_number ?? '',
    ...counts,
    PaxChild: travellers?.chdCount,
    IsWallet: false,
    IsMiles: !!handover.mileageSummary,
    UseTrailMiles: !!handover.trailMilesSummary,
    Redeem: redeemRequest('step', payer, handover, counts),
  } as const;
}
