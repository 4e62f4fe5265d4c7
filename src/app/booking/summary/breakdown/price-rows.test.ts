/*
 * Checks a booking's price from raw charges to the text on screen. Small builders turn short
 * strings into journeys, passengers and fees; priceBreakdown sorts and sums them; journeyRows or
 * milesRows makes the rows, and these are flattened to plain strings for comparison. The builders
 * fill in only some of a booking's fields and cast the rest away, so code under test that starts
 * to read another field needs it added there. No state is shared between the tests.
 */
import type {
  BookedJourney,
  BookedPassenger,
  BookedSegment,
  JourneyStationDetail,
  PassengerFee,
} from 'contract/reservation';
import { priceBreakdown } from './final-price';
import { getPaxDesc, getStationName, journeyRows, milesRows } from './price-rows';
import type { PriceRow } from './price-line';

/**
 * The cast in charges() hides a misspelt word, which would give a charge an undefined type and no
 * error.
 */
const types = { fare: 0, discount: 1, fee: 4, tax: 5, service: 6, promo: 7 } as const;

/** Charges as "tax VAT 99000, fare 1000000". */
function charges(text: string) {
  // The amount is the last word, and a code counts only if there are three: "tax VAT 99000" gives
  // type 5, code VAT and 99000, while "fare 1000000" gives type 0 and an empty code.
  return text.split(', ').map((charge) => {
    const words = charge.split(' ');
    const chargeType = types[words[0] as keyof typeof types];
    return { chargeType, chargeCode: words.length > 2 ? words[1] : '', amount: Number(words.at(-1)) };
  });
}

/**
 * The route is two station codes of three letters each, "CGKDPS" being CGK to DPS. Fares are per
 * head of a passenger type, so "fare 1000" under ADT counts twice for two adults.
 */
function flight(route: string, fares: Record<string, string> = { ADT: 'fare 1000' }, more: object = {}) {
  const paxFares = Object.entries(fares).map(([paxType, text]) => ({
    paxType,
    serviceCharges: charges(text),
  }));
  const stations = { departureStation: route.slice(0, 3), arrivalStation: route.slice(3) };
  const flightDesignator = { flightNumber: '683' };
  // Spread last, so that a test can replace whole properties such as legs, paxSSRs or
  // flightDesignator; nothing is merged within them.
  const segment = { ...stations, flightDesignator, fares: [{ paxFares }], legs: [], paxSSRs: [], ...more };
  return segment as unknown as BookedSegment;
}

/**
 * A fee belongs to flight 683 from CGK to DPS unless the test gives another reference. The feeCode
 * is filled on purpose of the baggage case below, where an empty one leaves the weight but drops
 * the price.
 */
function fee(text: string, more: Partial<PassengerFee> = {}) {
  const codes = { flightReference: 'ZV683 CGKDPS', feeCode: 'FEE', ssrCode: '', note: '' };
  return { ...codes, serviceCharges: charges(text), ...more } as PassengerFee;
}

function passenger(paxType: string, ...passengerFees: PassengerFee[]) {
  // Only the first charge of a fee is looked at, so INF has to lead the text, as in "service INF
  // 100, tax VAT 11", for the passenger to bring an infant.
  const carriesInfant = passengerFees.some((one) => one.serviceCharges[0]?.chargeCode === 'INF');
  return {
    passengerTypeInfo: { paxType },
    passengerFees,
    ...(carriesInfant && { infant: {} }),
  } as BookedPassenger;
}

/**
 * Each flight becomes a journey of its own, so two flights are a trip there and back, not a
 * connection.
 */
const direct = (...flights: BookedSegment[]) => flights.map((one) => ({ segments: [one] }) as BookedJourney);

/**
 * Miles win over an amount, and a line with neither is its bare label. Testing for undefined
 * instead of truthiness keeps zeros, as in "IWJR: 0".
 */
const written = (rows: PriceRow[]) =>
  rows.flatMap(({ heading, lines }) => [
    ...(heading ? [heading] : []),
    ...lines.map(({ label, amount, miles }) =>
      [label, miles ?? amount].filter((part) => part !== undefined).join(': '),
    ),
  ]);

/** Each journey's lines, as a traveller reads them. */
function read(journeys: BookedJourney[], passengers: BookedPassenger[], { isBxv = false } = {}) {
  // The sub-total comes from the breakdown and not from adding the lines, so the tests pin both
  // independently.
  const breakdown = priceBreakdown(journeys, passengers, { isBxv });
  return breakdown.finalPrice.map((journey) => [
    ...written(journeyRows(journey, breakdown)),
    `SubTotal: ${journey.sub_total}`,
  ]);
}

describe('fares', () => {
  it('lists a family from top to bottom', () => {
    // Each adult's fare is 1000000 - 100000 - 50000 = 850000, hence 1700000 for two. The fee of
    // 20000 and YRI of 30000 make a surcharge of 50000 per adult, 100000 in all. Insurance is
    // bought three times, 150000.
    const fares = {
      ADT: 'fare 1000000, discount 100000, promo 50000, fee 20000, tax IWJR 5000, tax PSC 130000, tax VAT 99000, tax YRI 30000',
      CHD: 'fare 800000, tax IWJR 5000, tax PSC 130000, tax VAT 80000',
    };
    const insurance = fee('service INSX 50000');
    const infant = fee('service INF 100000, tax IWJR 5000, tax VAT 11000');
    const family = [
      passenger('ADT', insurance, infant),
      passenger('ADT', insurance),
      passenger('CHD', insurance),
    ];
    expect(read(direct(flight('CGKDPS', fares)), family)).toEqual([
      [
        ...['Adult', '2 x basic fare: 1700000', 'IWJR: 10000', 'PSC: 260000', 'Valued add tax: 198000'],
        ...['Child', '1 x basic fare: 800000', 'IWJR: 5000', 'PSC: 130000', 'Valued add tax: 80000'],
        ...['Infant', '1 x infant basic fare: 100000', 'Infant IWJR: 5000', 'Infant VAT: 11000'],
        ...['Surcharge: 100000', 'Insurance: 150000', 'SubTotal: 3549000'],
      ],
    ]);
  });

  it('charges for each of two infants once', () => {
    // Slicing off the adults' heading and fare leaves the infants. The surcharge is two adult fees
    // of 10 and two SUD taxes of 2, so 24, and the sub-total is 2000 + 200 + 10 + 22 + 24 = 2256.
    const parent = passenger('ADT', fee('service INF 100, tax IWJR 5, tax VAT 11, tax SUD 2'));
    expect(
      read(direct(flight('CGKDPS', { ADT: 'fare 1000, fee 10' })), [parent, parent])[0]?.slice(2),
    ).toEqual([
      ...['Infant', '2 x infant basic fare: 200', 'Infant IWJR: 10', 'Infant VAT: 22'],
      ...['Surcharge: 24', 'SubTotal: 2256'],
    ]);
  });

  // For an adult flying to DIL only three of these charges count: 1000 + 99 + 45 = 1144. The VAT
  // moves into the surcharge, as journeyRows writes no tax line for such a journey, and SUM gets a
  // line of its own. On the way back, and on domestic flights, the adult's SUM is left out
  // altogether.
  const dili = 'fare 1000, fee 20, tax PSC 130, tax IWJR 5, tax VAT 99, tax SUM 45';
  it.each([
    ['ADT', 'CGKDIL', dili, ['Surcharge: 99', 'Surcharge Meal: 45', 'SubTotal: 1144']],
    ['ADT', 'DILCGK', 'fare 1000, tax DL 70, tax SUM 45', ['DL: 70', 'SubTotal: 1070']],
    ['SRC', 'CGKDIL', dili, ['IWJR: 5', 'PSC: 130', 'Surcharge: 45', 'SubTotal: 1299']],
    ['ADT', 'CGKDPS', 'fare 1000, tax SUM 45', ['SubTotal: 1000']],
    [
      'CHD',
      'CGKDPS',
      'fare 900, tax DB20 100, tax TXBG 7, tax SUD 3',
      ['Valued add tax: 10', 'SubTotal: 1010'],
    ],
    ['SRC', 'CGKDPS', 'fare 1000, tax TXBG 7', ['IWJR: 0', 'PSC: 0', 'Surcharge: 7', 'SubTotal: 1007']],
    ['ADT', 'CGKKUL', 'fare 1000, tax APS 8, tax VX 4, service ANY 99', ['Other Taxes: 8', 'SubTotal: 1012']],
  ])('sorts the taxes of %s on %s: %s', (type, route, fare, lines) => {
    const [journey] = read(direct(flight(route, { [type]: fare })), [passenger(type)]);
    // The fare reads 1000 in each case: the child's is 900 plus the DB20 of 100. Seniors show IWJR
    // and PSC even at 0. On CGKKUL the sum is 1000 + 8 + 4 = 1012, for VX counts without a line of
    // its own and the unknown code ANY does not count.
    expect(journey?.slice(1)).toEqual(['1 x basic fare: 1000', ...lines]);
  });

  it('names the airport charge of each journey, however many there are', () => {
    const journeys = ['PSC', 'MY', 'PSC'].map((code) => flight('CGKKUL', { ADT: `tax ${code} 9` }));
    // The third line follows the heading and the fare, which is 0 here. The second journey's label
    // must not carry over to the third.
    expect(read(direct(...journeys), [passenger('ADT')]).map((lines) => lines[2])).toEqual([
      'PSC: 9',
      'MY: 9',
      'PSC: 9',
    ]);
  });

  it('shares the fare package out by heads', () => {
    // One adult pays for the package, yet 300 and 30 are split over three heads, 100 and 10 each.
    // Adults come to 2000 + 200 and 200 + 20, the child to 500 + 100 and 50 + 10.
    const party = [
      passenger('ADT', fee('service BPX 300, service BPT 30')),
      passenger('ADT'),
      passenger('CHD'),
    ];
    const fares = { ADT: 'fare 1000, tax VAT 100', CHD: 'fare 500, tax VAT 50' };
    expect(read(direct(flight('CGKDPS', fares)), party)[0]).toEqual([
      ...['Adult', '2 x basic fare: 2200', 'Valued add tax: 220'],
      ...['Child', '1 x basic fare: 600', 'Valued add tax: 60', 'SubTotal: 3080'],
    ]);
  });

  it('has all of the premium class inside the fare', () => {
    const premium = flight(
      'CGKDPS',
      { ADT: 'fare 1000, tax VAT 100, tax VX 5' },
      { legs: [{ legInfo: { prbcCode: 'AB320KV' } }] },
    );
    // All but PSJ goes into the fare, insurance included: 1000 + 400 + 40 + 150 + 100 + 75 + 50 =
    // 1815. VX joins the tax, 100 + 5. PSJ keeps its line, which gives 1815 + 105 + 9 = 1929.
    const fees = fee(
      'service KRV 400, service SBD 40, service LKRV 150, service LHX1 100, service KVM 75, service INSX 50, service PSJ 9',
    );
    expect(read(direct(premium), [passenger('ADT', fees)])[0]).toEqual([
      ...['Adult', '1 x basic fare: 1815', 'Valued add tax: 105'],
      ...['1 x Crest Assistance - Departure: 9', 'SubTotal: 1929'],
    ]);
  });
});

describe('add-ons', () => {
  // A zone is a fee of 0 that carries only a code. The seat's price sits in a separate SEAT fee,
  // and the two must be on the same flight to make a line.
  const zone = (ssrCode: string, flightReference = 'ZV683 CGKDPS') =>
    fee('service ZFE 0', { ssrCode, flightReference });
  // With a fare of 0, cutting off the heading and the fare line leaves just the add-ons and the
  // sub-total.
  const addOns = (fees: PassengerFee[], more: object = {}, isBxv = false) =>
    read(direct(flight('CGKDPS', { ADT: 'fare 0' }, more)), [passenger('ADT', ...fees)], { isBxv })[0]?.slice(
      2,
    );

  it.each([
    [
      'a seat less its discount',
      [fee('service SEAT 75'), fee('discount SEAT 25'), zone('RZN')],
      ['1x RZN: 50'],
      50,
    ],
    ['a free seat of the regular zone', [fee('service SEAT 0'), zone('RZN')], ['1x RZN: 0'], 0],
    ['no free seat of another zone', [fee('service SEAT 0'), zone('JZN')], [], 0],
    ['no seat whose zone is on another flight', [fee('service SEAT 75'), zone('PES', 'ZV1 DPSCGK')], [], 0],
    ['granted baggage', [fee('service FBX 0', { ssrCode: 'FB10' })], ['Extra Baggage', '10 Kg: 0'], 0],
    [
      'bought baggage',
      [fee('service XB15 420'), fee('service XB5 150')],
      ['Extra Baggage', '20 Kg: 570'],
      570,
    ],
    [
      'the weight alone of baggage without a fee',
      [fee('service XB15 420', { feeCode: '' })],
      ['Extra Baggage', '15 Kg: 0'],
      0,
    ],
    [
      'the price of baggage without a weight',
      [fee('service XBAG 9'), fee('service XB5 1')],
      ['Extra Baggage', '5 Kg: 10'],
      10,
    ],
    [
      'a fee by its note',
      [fee('service WRPZ 65', { flightReference: '', note: 'CGKDPS' })],
      ['WRPZ', '1 Koli: 65'],
      65,
    ],
    ['no fee of no flight', [fee('service WRPZ 65', { flightReference: '', note: 'by CGKDPS' })], [], 0],
    [
      'a tax on a service, in the sum though no infant travels',
      [fee('service DEX 100, tax VAT 11')],
      ['1x Dining Experience: 100'],
      111,
    ],
    ['a refund', [fee('discount LHX 5'), fee('discount SSD 3')], ['Halcyra Lounge - 0 pax: -5'], -8],
    ['no line for what has none', [fee('service SBD 50, service PSX 1, promo DEX 7')], [], 51],
  ])('shows %s', (_what, fees, lines, subTotal) => {
    // Sub-totals can hold more than the lines show: the tax of 11 makes 111 of a dinner at 100,
    // and the refund of 3 without a line makes -8 of -5. A promo on a service, like the 7 on DEX,
    // is left out of both.
    expect(addOns(fees)).toEqual([...lines, `SubTotal: ${subTotal}`]);
  });

  it('lists what comes with a bundle, without the meals that were ordered', () => {
    const meal = { ssrCode: 'NGRS', feeCode: 'HMNG' };
    // Three meals come with the flight and one is paid for as HMRD, so two remain in the bundle's
    // list. Its lines have no amount, and the sum is 375 + 75 = 450.
    const paxSSRs = [meal, meal, meal, { ssrCode: 'CEX', feeCode: 'HM' }, { ssrCode: 'KMD', feeCode: '' }];
    expect(addOns([fee('service BPF 375'), fee('service HMRD 75')], { paxSSRs })).toEqual([
      ...['Meals', 'CGK-DPS 1x Meal: 75', 'Jade Family - 1 pax: 375'],
      ...[
        '1 x Personal Baggage Assistance',
        '1 x Kids Merchandise',
        '2 x Meals + Mineral Water',
        'SubTotal: 450',
      ],
    ]);
  });

  it('counts the free meals of the BXV promotion too', () => {
    const fees = [
      fee('service HMRD 75', { feeCode: 'HMRD' }),
      fee('service FREE 0', { feeCode: 'HMNG' }),
      fee('service SBD 0'),
    ];
    // The free meal, an HMNG fee of 0, raises the count from one to two but leaves the price at
    // 75.
    expect(addOns(fees, {}, true)?.[1]).toBe('CGK-DPS 2x Meal: 75');
    expect(addOns(fees, {}, false)?.[1]).toBe('CGK-DPS 1x Meal: 75');
  });

  it('gives each journey its own bundle, whatever was bought after it', () => {
    const fees = [
      fee('service BPP 225'),
      fee('service BPB 650', { flightReference: 'ZV684 DPSCGK' }),
      fee('service DEX 5'),
    ];
    // Both flights are built with number 683, while the second bundle refers to ZV684: the city
    // pair is enough to find its journey. The DEX bought last must not displace the first
    // journey's bundle.
    const [there, back] = read(direct(flight('CGKDPS'), flight('DPSCGK')), [passenger('ADT', ...fees)]);
    expect(there).toContain('Jade Plus - 1 pax: 225');
    expect(back).toContain('Jade Biz - 1 pax: 650');
  });

  it('counts nothing twice when a city pair is flown twice', () => {
    const journeys = ['68', '683'].map((flightNumber) =>
      flight('CGKDPS', undefined, { flightDesignator: { flightNumber } }),
    );
    // Number 683 must not match flight 68, which it begins with, so the 500 goes to the second
    // journey. The fee without a flight number fits both and is counted on the first alone: 1000 +
    // 7 and 1000 + 500.
    const fees = [fee('service DEX 500'), fee('service FPK 7', { flightReference: 'CGKDPS' })];
    expect(read(direct(...journeys), [passenger('ADT', ...fees)]).map((lines) => lines.at(-1))).toEqual([
      'SubTotal: 1007',
      'SubTotal: 1500',
    ]);
  });
});

it('counts miles for all but seniors, and names the party', () => {
  const party = [passenger('ADT', fee('service INF 1')), passenger('ADT'), passenger('SRC')];
  // The miles per kind are heads times 1200, while the total of 6600 is taken from the summary as
  // given and halved for the two directions. The senior gets no mileage line but is still named in
  // the party.
  const breakdown = priceBreakdown(direct(flight('CGKDPS'), flight('DPSCGK')), party);
  expect(written(milesRows({ redeemMiles: 1200, redeemMilesTotal: 6600 }, breakdown))).toEqual([
    ...['Adult', '2 x Basic Mileage: 2,400 Miles', 'Infant', '1 x Basic Mileage: 1,200 Miles'],
    ...['RoundTrip: 2 x 3,300 Miles', 'Total Mileage Redeem: 6,600 Miles', 'TrailMiles Fee: 75000'],
  ]);
  expect(getPaxDesc(breakdown)).toBe('2 Adult,1 Infant,1 Senior');
});

it('names a station as the last journey through it does', () => {
  // DPS is an arrival in the first journey and a departure in the second, and the later name wins.
  // SUB is in neither and gives an empty string.
  const stations = [
    {
      segmentStationDetail: [
        { departureCode: 'CGK', departureName: 'Jakarta', arrivalCode: 'DPS', arrivalName: 'Bali' },
      ],
    },
    { segmentStationDetail: [{ departureCode: 'DPS', departureName: 'Denpasar' }] },
  ] as JourneyStationDetail[];
  expect(['CGK', 'DPS', 'SUB'].map((code) => getStationName(code, stations))).toEqual([
    'Jakarta',
    'Denpasar',
    '',
  ]);
});
