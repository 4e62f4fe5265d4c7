/*
 * Checks which tags `commentRequest` writes for each variant, and in what order. `tags` builds a
 * request from a partial trip and payer and returns its comments, while the facts that don't come
 * from the trip are put in the session first. That storage is cleared after each test, so one case
 * can't add tags to the next.
 */
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { type CommentedTrip, commentRequest, type CommentVariant } from './booking-comments';

/**
 * Taken from the function's fourth parameter, since the module doesn't export the type.
 */
type Payer = Parameters<typeof commentRequest>[3];

const dataSsr = { Signature: 'own' };
const member = (session = {}, more = {}) =>
  ({
    activeCredentials: session,
    userDetails: { LastName: 'Aini' },
    ...more,
  }) as Payer;
const tags = (variant: CommentVariant, trip: object, payer = member()) =>
  commentRequest(variant, 'ABC123', { dataSsr, ...trip } as CommentedTrip, payer)?.Comments;

afterEach(() => sessionStorage.clear());

it.each<[CommentVariant, string]>([
  [
    'standard',
    '#IsTrailMiles #UMROH #PromoBXV #PromoRozuz #ISHIDEDETAIL:false DOCID:7 a b LastTrip#1~Bali BIZ/Aini/null',
  ],
  ['cardForm', '#IsTrailMiles #UMROH #ISHIDEDETAIL:false #PromoBXV #PromoRozuz DOCID:7 a b LastTrip#1~Bali'],
  [
    'retailStore',
    '#IsTrailMiles #UMROH #PromoBXV #PromoRozuz #ISHIDEDETAIL:false DOCID:7 a b LastTrip#1~Bali',
  ],
  ['retailHub', '#IsTrailMiles #PromoBXV #PromoRozuz #ISHIDEDETAIL:false DOCID:7 a b LastTrip#1~Bali'],
  ['onlineDebit', '#IsTrailMiles #UMROH BIZ/Aini/null'],
])('writes the %s tags in their order', (variant, expected) => {
  // The text 'false' still has to produce a tag, because only a missing value means that nothing
  // was chosen.
  sessionStorage.setItem('hideDetailFareKey', 'false');
  HealthDocStore.setCovid(true);
  HealthDocStore.setDataFileUpload({ data: { docId: '7', docs: ['a', 'b'] } });
  HealthDocStore.setLastDayTrip('LastTrip#1~Bali');
  // Both flights carry `isFlightBXV`, yet the tag is expected once, as promotions are tagged per
  // booking and not per flight.
  const trip = {
    requestBooking: { UseTrailMiles: true, FlightPurpose: 'Umroh', Arival: 'JED' },
    keySelected: [{ isFlightBXV: true }, { isFlightBXV: true, isRozuzPromo: true }],
    selectedBundles: ['BPB', null],
  };
  expect(tags(variant, trip, member({ is_corporate: true }))?.join(' ')).toBe(expected);
});

// For [null, 'BACK'], `standard` finds the first youth flight, 'BACK'. `transfer` stops at the
// ordinary flight in front and has no tag, and `virtualAccount` has none because not all flights
// are youth flights.
it.each([
  [['OUT', 'BACK'], { standard: ['OUT'], transfer: ['OUT', 'BACK'], virtualAccount: ['BACK'] }],
  [['OUT', null], { standard: ['OUT'], transfer: ['OUT'], virtualAccount: undefined }],
  [[null, 'BACK'], { standard: ['BACK'], transfer: undefined, virtualAccount: undefined }],
])('tags the youth flights %j by each channel’s rule', (codes, expected) => {
  const keySelected = codes.map((code) => ({ isYoungra: !!code, promoCodeYoungra: code }));
  for (const [variant, youthTags] of Object.entries(expected))
    expect(tags(variant as CommentVariant, { keySelected }), variant).toEqual(youthTags);
});

it('has nothing to say of an ordinary trip, whatever an earlier one has left in the session', () => {
  // The payer here isn't corporate, so the stored choice must not show up in a tag.
  sessionStorage.setItem('hideDetailFareKey', 'true');
  HealthDocStore.setDataFileUpload({ data: { docId: '7', docs: [] } });
  // 'Traveling' is a purpose with a tag of its own, but it counts only for arrivals in 'JED'.
  expect(tags('standard', { requestBooking: { FlightPurpose: 'Traveling', Arival: 'DPS' } })).toBeUndefined();
});
