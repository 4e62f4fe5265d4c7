import type { BookingCommitRequest } from 'contract/commit';
import type { MilesSummary } from 'contract/reservation';
import type { CredentialsService } from '../../core/session/credentials.service';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import { type Signed, signatureOf } from './signature';

export type MilesRedeemRequest = NonNullable<BookingCommitRequest['Redeem']>;
export type RedeemCounts = Pick<BookingCommitRequest, 'PaxAdult' | 'PaxChild' | 'PaxElderly' | 'PaxInfant'>;

type Programme = 'HalcyraMiles' | 'TrailMiles';
type Miles = Pick<PaymentHandover, 'mileageSummary' | 'trailMilesSummary' | 'keySelected'>;

interface RedeemProfile {
  /** The programmes whose miles may be redeemed. The first one in which the purchase costs miles counts. */
  amounts: readonly Programme[];
  /** The programmes whose card may be sent, likewise. Without a card, the customer number is sent. */
  card: readonly Programme[];
  /** The card of a member who redeems nothing. */
  cardWithoutMiles?: Programme;
  account: 'customer_number' | 'lms_id';
  /** Adds the sessions in which the miles were quoted. */
  namesSessions?: true;
}

const halcyraFirst = ['HalcyraMiles', 'TrailMiles'] as const;
const trailFirst = ['TrailMiles', 'HalcyraMiles'] as const;

/** The calls that redeem miles differ in what they expect. */
const profiles = {
  hold: {
    amounts: halcyraFirst,
    card: halcyraFirst,
    cardWithoutMiles: 'TrailMiles',
    account: 'customer_number',
    namesSessions: true,
  },
  retailHold: { amounts: ['HalcyraMiles'], card: [], account: 'lms_id' },
  /** Card, e-wallet and online debit. */
  step: { amounts: trailFirst, card: trailFirst, cardWithoutMiles: 'HalcyraMiles', account: 'lms_id' },
  cardForm: { amounts: halcyraFirst, card: trailFirst, cardWithoutMiles: 'HalcyraMiles', account: 'lms_id' },
} satisfies Record<string, RedeemProfile>;

export type RedeemProfileName = keyof typeof profiles;

/** The miles that a request spends; without any, only who pays. */
export function redeemRequest(
  name: RedeemProfileName,
  payer: Pick<CredentialsService, 'activeCredentials' | 'loyaltyHX' | 'loyaltyTrailMiles'>,
  purchase: Miles & Signed,
  { PaxAdult, PaxChild, PaxElderly, PaxInfant }: RedeemCounts,
): MilesRedeemRequest {
  const profile: RedeemProfile = profiles[name];
  const session = payer.activeCredentials;
  const { mileageSummary, trailMilesSummary, keySelected } = purchase;
  const summaries = { HalcyraMiles: mileageSummary, TrailMiles: trailMilesSummary };
  const cards = { HalcyraMiles: payer.loyaltyHX, TrailMiles: payer.loyaltyTrailMiles };
  const redeemed = (order: readonly Programme[]) => order.find((programme) => summaries[programme]);
  const who = (programme: Programme | undefined) => ({
    LmsSignature: signatureOf(purchase, payer),
    CustomerNumber: (programme && cards[programme]?.cardNumber) ?? session?.customer_number ?? '',
  });

  const programme = redeemed(profile.amounts);
  const summary: MilesSummary | null | undefined = programme && summaries[programme];
  if (!summary) return who(profile.cardWithoutMiles);
  return {
    ...who(redeemed(profile.card)),
    LmsAccountId: session?.[profile.account] ?? '',
    PaxAdult,
    PaxChild,
    PaxElderly,
    PaxInfant,
    RedeemMiles: summary.redeemMiles,
    UniqueHashCode: session?.lms_token ?? '',
    RedeemTotalMiles: summary.redeemMilesTotal,
    ...(profile.namesSessions && { MilesSessionId: milesSessions(keySelected) }),
  };
}

/** The sessions of the outbound and the return journey. */
function milesSessions(journeys: Miles['keySelected']): string | null {
  const sessions = (journeys ?? []).slice(0, 2).flatMap(({ milesSessionId }) => milesSessionId ?? []);
  return sessions.join('~') || null;
}
