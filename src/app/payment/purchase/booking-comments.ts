/*
 * Turns what is known about a trip and its payer into the list of tags that goes with a booking as
 * comments. Each small function answers for one kind of tag, and `variants` fixes which of them a
 * channel uses and in which order. `commentRequest` gathers the facts, runs the variant's
 * functions and drops empty results. Most facts come in as arguments, but the hidden fare and the
 * health documents are read from storage at the time of the call.
 */
import type { BookingCommentRequest } from 'contract/commit';
import { StorageKeys } from '../../core/constants/storage-keys';
import type { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { storedJson } from '../../core/storage/stored';
import { createBookingComment } from '../../travel/fares/flight-bundling-utils';
import type { PaidJourneyKey, PaymentHandover } from '../../travel/payment/payment-handover';

/* The airline's back office learns what is special about a booking from short tags in its comments. */

export type CommentedTrip = Pick<
  PaymentHandover,
  'dataSsr' | 'requestBooking' | 'keySelected' | 'selectedBundles'
>;
type Payer = Pick<CredentialsService, 'activeCredentials' | 'credentialsb2c' | 'userDetails' | 'loyaltyHX'>;

interface Facts extends CommentedTrip {
  journeys: readonly PaidJourneyKey[];
  isCorporate: boolean;
  payer: Payer;
}

/** Returns tags. Empty values are dropped. */
type Tags = (facts: Facts) => (string | false | null | undefined)[];

/**
 * Only the accessor is created when the module loads. The value is read by `get()` in
 * `hiddenFare`, so a later change in the session is seen.
 */
const hideDetailFare = storedJson<boolean>(StorageKeys.hideDetailFareKey);

const trailMiles: Tags = ({ requestBooking }) => [requestBooking?.UseTrailMiles && '#IsTrailMiles'];

/**
 * Tagged only for arrivals in 'JED'. A purpose other than the two in the table looks up undefined,
 * which is dropped later.
 */
const purpose: Tags = ({ requestBooking }) =>
  requestBooking?.Arival === 'JED' && requestBooking.FlightPurpose
    ? [{ Umroh: '#UMROH', Traveling: '#TRAVELING' }[requestBooking.FlightPurpose]]
    : [];

const promotions: Tags = ({ journeys }) => [
  journeys.some(({ isFlightBXV }) => isFlightBXV) && '#PromoBXV',
  journeys.some(({ isRozuzPromo }) => isRozuzPromo) && '#PromoRozuz',
];

const firstYouthFlight: Tags = ({ journeys }) => [
  journeys.find(({ isYoungra }) => isYoungra)?.promoCodeYoungra,
];

/**
 * Takes the youth flights up to the first ordinary one: codes OUT, none give OUT, while none, BACK
 * give nothing.
 */
const leadingYouthFlights: Tags = ({ journeys }) => {
  const end = journeys.findIndex(({ isYoungra }) => !isYoungra);
  // `findIndex` returns -1 if every flight is a youth flight. Passed on as it is, it would cut off
  // the last flight, so undefined is used to keep them all.
  return journeys.slice(0, end < 0 ? undefined : end).map(({ promoCodeYoungra }) => promoCodeYoungra);
};

/**
 * `every` is true for an empty list as well; `?.` then yields undefined, so a trip without flights
 * gets no tag.
 */
const allYouthFlights: Tags = ({ journeys }) => [
  journeys.every(({ isYoungra }) => isYoungra) && journeys.at(-1)?.promoCodeYoungra,
];

const hiddenFare: Tags = ({ isCorporate }) => {
  const isHidden = hideDetailFare.get();
  // Compared with undefined because false is a real answer, written as `#ISHIDEDETAIL:false`. A
  // plain truth test would lose it.
  return [isCorporate && isHidden !== undefined && `#ISHIDEDETAIL:${isHidden}`];
};

const health: Tags = () => {
  const upload = HealthDocStore.isCovid ? HealthDocStore.getDataFileUpload?.data : undefined;
  // The document tags depend on `isCovid`, but the last day trip is added regardless of it.
  return [...(upload ? [`DOCID:${upload.docId}`, ...upload.docs] : []), HealthDocStore.getLastDayTrip];
};

const bundle: Tags = ({ selectedBundles, payer }) => [createBookingComment(selectedBundles ?? [], payer)];

/** The back office reads each channel's tags in its own way: the lists differ on purpose. */
const variants = {
  /** The hub, the card and the e-wallets. */
  standard: [trailMiles, purpose, promotions, firstYouthFlight, hiddenFare, health, bundle],
  /** ATM transfer and stores. */
  transfer: [trailMiles, purpose, promotions, leadingYouthFlights, hiddenFare, health, bundle],
  virtualAccount: [trailMiles, purpose, promotions, allYouthFlights, hiddenFare, health, bundle],
  cardForm: [trailMiles, purpose, hiddenFare, promotions, allYouthFlights, health],
  retailStore: [trailMiles, purpose, promotions, leadingYouthFlights, hiddenFare, health],
  retailHub: [trailMiles, promotions, firstYouthFlight, hiddenFare, health],
  onlineDebit: [trailMiles, purpose, bundle],
} satisfies Record<string, Tags[]>;

export type CommentVariant = keyof typeof variants;

/** Undefined if no tag applies. */
export function commentRequest(
  variant: CommentVariant,
  RecordLocator: string,
  trip: CommentedTrip,
  payer: Payer,
): BookingCommentRequest | undefined {
  // A booking that is paid at a store counts as a guest's if there is a guest session.
  const session = (variant === 'retailStore' && payer.credentialsb2c) || payer.activeCredentials;
  // `isCorporate` follows the session chosen above, whereas `bundle` gets the payer itself and
  // doesn't learn of that choice.
  const facts = { ...trip, journeys: trip.keySelected ?? [], isCorporate: !!session?.is_corporate, payer };
  // The first `flatMap` joins the tags in the variant's order. The second removes false, null,
  // undefined and empty strings, so the tag functions can return conditions as they are.
  const Comments = variants[variant].flatMap((tags) => tags(facts)).flatMap((tag) => tag || []);
  return Comments.length ? { Signature: trip.dataSsr.Signature, RecordLocator, Comments } : undefined;
}
