/*
 * Checks which passes a booking yields, the services, icons and banner that go with them, and the
 * requests for seat and barcode. Small builders make partial legs, services and segments, and
 * `passesFor` wraps segments in a booking and asks for the passes of passenger 1 on journey 1.
 */
import type { BookedLeg, BookedSsr, Booking, PassengerFee } from 'contract/reservation';
import { appConfig } from '../../../core/config/config';
import { getBannerMeta } from './banners';
import { getSegmentItemPaxSSRs, serviceIcons } from './pass-services';
import { barcodeRequest, getBoardingTime2, holderOf, passesOf, seatRequest, stationNames } from './passes';

const leg = (departureStation: string, arrivalStation: string, std = '2026-12-20T05:30:00') =>
  ({
    ...{ departureStation, arrivalStation, std, sta: '2026-12-20T08:25:00' },
    flightDesignator: { carrierCode: 'ZV', flightNumber: '680' },
  }) as BookedLeg;

/**
 * Belongs to passenger 1 unless `rest` says otherwise, the one whose passes are asked for.
 */
const ssr = (ssrCode: string, rest: Partial<BookedSsr> = {}): BookedSsr => ({
  ...{ passengerNumber: 1, ssrCode, ssrNumber: 1, feeCode: '', ssrDetail: '', note: '' },
  ...rest,
});

/** A flight over these stations. `liftStatus` is that of the second passenger. */
function segment(way: string, { liftStatus = 1, weight = 20, international = false } = {}) {
  // The way 'CGK UPG DJJ' becomes one segment from CGK to DJJ with two legs, CGK to UPG and UPG to
  // DJJ.
  const stations = way.split(' ');
  return {
    ...{ departureStation: stations[0], arrivalStation: stations.at(-1), international },
    segmentSellKey: `key ${way}`,
    fares: [{ productClass: 'EC' }],
    legs: stations.slice(1).map((to, index) => leg(stations[index]!, to)),
    paxSSRs: [ssr('KRV', { passengerNumber: 0 }), ssr('JZN')],
    paxSegments: [
      { passengerNumber: 0, liftStatus: 1, boardingSequence: 6, baggageAllowanceWeight: 35 },
      { passengerNumber: 1, liftStatus, boardingSequence: 7, baggageAllowanceWeight: weight },
    ],
  };
}

/** For the second passenger and journey, so that a mix-up with the first ones shows. */
function passesFor(segments: object[], infant?: object) {
  const names = [{ title: 'MRS', firstName: 'Sari', lastName: 'Dewi' }];
  const booking = {
    passengers: [{}, { names, infant, passengerFees: [] }],
    journeys: [{ segments: [] }, { segments }],
  } as unknown as Booking;
  return passesOf(booking, { code: 'ABC123', paxidx: 1, selectedJourneyIdx: 1 });
}

describe('the passes of a journey', () => {
  it.each([
    { lifts: [1, 1], from: ['CGK', 'SUB'] },
    { lifts: [2, 1], from: ['SUB'] },
    { lifts: [1, 0], from: ['CGK'] },
    { lifts: [3, 0], from: [] },
  ])('are those of the checked-in flights: $lifts', ({ lifts, from }) => {
    // States go by flight: [2, 1] leaves only the second flight, from SUB, as 1 is the state that
    // counts as checked in.
    const flights = ['CGK SUB', 'SUB DPS'].map((way, index) => segment(way, { liftStatus: lifts[index] }));
    expect(passesFor(flights).map(({ leg }) => leg.departureStation)).toEqual(from);
  });

  it('are one for each leg of a through flight, with services and sequence on the first alone', () => {
    const [first, second] = passesFor([segment('CGK UPG DJJ')]);
    // Both are looked up by the station from which a segment departs. No segment departs from UPG,
    // so the second leg finds none.
    expect(first).toMatchObject({ services: ['JZN'], sequenceLines: ['ABC123 / Seq # 7'] });
    expect(second).toMatchObject({ leg: { departureStation: 'UPG' }, services: [], sequenceLines: [] });
    // The seat is requested by segment key, which both legs share.
    expect(seatRequest(second!)).toEqual(seatRequest(first!));
  });

  it("are each followed by the infant's, which only the barcode is asked for by name", () => {
    const infant = { names: [{ title: 'INF', firstName: 'Putu', lastName: 'Dewi' }] };
    const passes = passesFor([segment('CGK DPS'), segment('DPS KOE')], infant);
    expect(passes.map(holderOf)).toEqual(['MRS Sari Dewi', 'Putu Dewi', 'MRS Sari Dewi', 'Putu Dewi']);

    // The barcode's key is built from the leg, not taken from the segment, and puts the month
    // first: 2026-12-20T05:30:00 becomes 12/20/2026 05:30.
    const own = {
      ...{ RecordLocator: 'ABC123', Height: 10, Width: 100 },
      Name: { Title: 'MRS', FirstName: 'Sari', LastName: 'Dewi' },
      segmentSellKey: 'ZV~ 680~ ~~CGK~12/20/2026 05:30~DPS~12/20/2026 08:25',
    };
    const NameInfant = { Title: 'INF', FirstName: 'Putu', LastName: 'Dewi' };
    // Strict, so that a `NameInfant` key holding undefined would fail as well: the passenger's own
    // request must not have it.
    expect(barcodeRequest(passes[0]!)).toStrictEqual(own);
    expect(barcodeRequest(passes[1]!)).toEqual({ ...own, NameInfant, PrintInfant: true });
    expect(seatRequest(passes[1]!).Name).toEqual(own.Name);
  });

  it.each([
    { way: 'CGK DPS', international: false, weight: 20, luggage: 'Regular / 20Kg' },
    { way: 'CGK SIN', international: true, weight: 20, luggage: 'Regular / 10Kg' },
    { way: 'CGK SIN', international: true, weight: 10, luggage: '-' },
    { way: 'DPS DIL', international: true, weight: 20, luggage: 'Regular / 20Kg' },
    { way: 'DIL DPS', international: true, weight: 10, luggage: 'Regular / 10Kg' },
  ])('all show the luggage of the first flight: $way, $weight kg', ({ way, luggage, ...first }) => {
    // The second flight's 5 kg must not show. Abroad, 10 kg are taken off, so 20 becomes 10 and 10
    // becomes a dash, but nothing is taken off to or from DIL.
    const passes = passesFor([segment(way, first), segment('SUB KOE', { weight: 5 })]);
    expect(passes.map((pass) => pass.luggage)).toEqual([luggage, luggage]);
  });
});

it('boards half an hour before the flight, which may be the day before', () => {
  expect(getBoardingTime2(leg('CGK', 'DPS', '2027-03-28T00:10:00'))).toBe('2027-03-27T23:40:00');
});

// BPF, APSL and DDS2 are listed by way of the enabled bundles and the catalogues, so a change to
// those can fail their rows. The first two DXM1 rows differ only in whether a DEX fee was paid.
it.each([
  { service: ssr('XB10'), shown: [] },
  { service: ssr('BPF'), shown: ['BPF'] },
  { service: ssr('APSL'), shown: ['APSL'] },
  { service: ssr('DDS2'), shown: ['DDS2'] },
  { service: ssr('MLNG', { feeCode: 'hmng' }), shown: ['MLNG'] },
  { service: ssr('DXM1', { feeCode: 'ZFE' }), shown: [] },
  { service: ssr('DXM1', { feeCode: 'ZFE' }), paid: 'DEX', shown: ['DXM1'] },
  { service: ssr('DXR1', { ssrDetail: 'DEX' }), shown: ['DXR1'] },
  { service: ssr('SID2'), from: 'HLP', shown: ['SID2'] },
  { service: ssr('SID2'), from: 'DPS', shown: [] },
  { service: ssr('WRPZ', { note: '2' }), shown: ['WRPZ[2]'] },
  { service: ssr('WRPZ', { ssrNumber: 2 }), shown: [] },
])('lists the service $service.ssrCode as $shown', ({ service, paid = '', from = 'CGK', shown }) => {
  expect(getSegmentItemPaxSSRs([service], [{ ssrCode: paid } as PassengerFee], from)).toEqual(shown);
});

it('shows an icon for each service that was charged on the route', () => {
  const fee = (route: string, chargeCode: string, chargeType = 6) =>
    ({
      flightReference: `20261220 ZV 680 ${route}`,
      serviceCharges: [{ chargeCode, chargeType }],
    }) as PassengerFee;
  // The INSX on the way back has a charge type other than 6, so it must not bring up the insurance
  // icon.
  const fees = [
    ...[fee('CGKDPS', 'SEAT'), fee('CGKDPS', 'HMNG'), fee('CGKDPS', 'INSX')],
    ...[fee('DPSCGK', 'FPK'), fee('DPSCGK', 'INSX', 1)],
  ];
  // The order is that of the keys in `serviceIcons`, not that of the fees.
  expect(serviceIcons(fees, leg('CGK', 'DPS'))).toEqual(['insurance', 'seat', 'meal', 'baggage']);
  expect(serviceIcons(fees, leg('DPS', 'CGK'))).toEqual(['vevodaDazi', 'seat', 'baggage']);
});

it.each([
  ['Surabaya (Juanda)', 'Surabaya', 'Juanda'],
  ['Denpasar', 'Denpasar', ''],
  [undefined, '', ''],
])('names a station that is described as "%s"', (description, city, airport) => {
  // Undefined falls back to an empty description, and a text without brackets leaves the airport
  // empty.
  expect(stationNames(description)).toEqual({ city, airport });
});

it('gives Bengkulu a banner of its own', () => {
  const { webPages } = appConfig;
  // The lower-case code has to find the same banner, as the station is put in upper case before
  // the comparison.
  const links = ['BKS', 'bks', 'CGK'].map((code) => getBannerMeta(code, webPages).url);
  expect(links).toEqual([webPages.passPartnerBengkulu, webPages.passPartnerBengkulu, webPages.passPartner]);
});
