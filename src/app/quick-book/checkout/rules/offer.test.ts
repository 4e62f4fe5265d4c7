/*
 * Checks how the lowest fare becomes an offer: which flights it holds, what each kind of traveller
 * sees as the price, and when there is none. The helper gives a schedule just a few fields and
 * casts it to the full type.
 */
import type { AvailabilitySchedule, FlightInfo } from 'contract/availability';
import { buildContent, getOrgCode, shownPrice } from './offer';

function direction(from: string, ...flights: Partial<FlightInfo>[]) {
  // The time zone offsets are in minutes. From 10:00 at +420 to 12:50 at +480 the clocks differ by
  // 170 minutes, less 60 for the zones, which is the duration of 110 expected below.
  const times = { std: '2027-03-01T10:00:00', sta: '2027-03-01T12:50:00', deptLTV: 420, arrvLTV: 480 };
  const flightInfo = flights.map((flight, index) => ({
    ...times,
    journeySellKey: `${from}${index}`,
    discountAmount: 0,
    ...flight,
  }));
  return {
    departureStation: from,
    journeys: flights,
    info: { flightInfo },
  } as unknown as AvailabilitySchedule;
}

const there = direction('CGK', { priceWithTax: 1_000_000, discountAmount: 100_000 });
const back = direction('DPS', { priceWithTax: 900_000 });

// The two fares add up to 1,900,000. Unless a company pays, the discount goes back on top with its
// tax: 1.1 × 100,000 makes 2,010,000. The extra counts once for each direction, so 775,000 adds
// 1,550,000 and gives 3,560,000.
it.each([
  { member: undefined, extra: 0, price: 2_010_000, discount: 100_000 },
  { member: { org_code: 'ZV' }, extra: 0, price: 2_010_000, discount: 100_000 },
  { member: { org_code: 'NKS' }, extra: 0, price: 1_900_000, discount: 0 },
  { member: undefined, extra: 775_000, price: 3_560_000, discount: 100_000 },
])('shows $price to $member, with $extra for the premium class', ({ member, extra, ...shown }) => {
  const offer = buildContent({ schedules: [there, back] }, extra)!;
  expect(shownPrice(offer, getOrgCode(member))).toEqual(shown);
});

it('sells the flights that the card shows, however many the airline lists', () => {
  const two = direction('CGK', { priceWithTax: 1 }, { priceWithTax: 2 });
  expect(buildContent({ schedules: [two, back] }, 0)!.keyChoosen).toMatchObject([
    { journeykey: 'CGK0', flightDuration: 110 },
    { journeykey: 'DPS0' },
  ]);
});

it('offers nothing without a way there, or without a price', () => {
  expect(buildContent({ schedules: [direction('CGK'), back] }, 0)).toBeUndefined();
  expect(buildContent({ schedules: [] }, 0)).toBeUndefined();
  expect(buildContent({ schedules: [direction('CGK', { priceWithTax: 0 })] }, 0)).toBeUndefined();
});
