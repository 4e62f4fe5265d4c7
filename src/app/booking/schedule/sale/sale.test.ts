/*
 * Checks how chosen journeys turn into the body of a sale and into the page state for the later
 * steps. `choose` runs a made-up journey through the list and promotion rules into
 * `chooseJourney`, and `sell` reduces the results to keys and package codes for
 * `sellFlightsRequest`. Both take the road, so that one flight can be sold as a guest's and as a
 * member's.
 */
import type { FlightPackageOption } from 'contract/availability';
import { fare, journey, schedule } from '../../../../testing/journeys';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { type BookingRoad, guestRoad, memberRoad } from '../../road';
import { getSimpleBundling } from '../../../travel/fares/fare-packages';
import { journeyList } from '../rules/journey-list';
import { noPromotions, promotionFlags } from '../rules/promotions';
import { chooseJourney, flightSelection, sellFlightsRequest } from './sale';

const [regular, premium] = getSimpleBundling();
/**
 * Its code matches the `bundlingCode` of the H fare in `choose`, so this package has to end in the
 * key `H^H` and the regular one in `W^W`.
 */
const flexible = { ...regular, ssr: 'BPX', bundlingName: 'Flexible' };
const buyer = { customer_number: '1', org_code: 'ZV' };
const search = { ...emptySearch(), Adult: 2, Infant: 1, PromoCode: 'P', UseMileage: true, ReferalCode: '' };

function choose(road: BookingRoad, number: number, offer: FlightPackageOption) {
  const fares = [fare('W', 1), fare('H', 2, { bundlingCode: 'BPX' }), fare('D', 3, { productClass: 'CE' })];
  const direction = schedule(journey(number, fares, fares));
  const item = journeyList(direction, { code: offer.ssr })[0]!;
  const promotions = promotionFlags(item.info, 0, true, noPromotions());
  return chooseJourney(item, direction, offer, promotions, road);
}

const sell = (road: BookingRoad, ...chosen: ReturnType<typeof choose>[]) =>
  sellFlightsRequest(
    { search, buyer, keys: chosen.map(({ key }) => key), packages: chosen.map(({ offer }) => offer.ssr) },
    road.sale,
  );

it('names the times of a one-way flight for guests only', () => {
  const guest = sell(guestRoad, choose(guestRoad, 100, regular));
  // Fare keys, journey keys, then departure and arrival time. The times need a road that sends
  // them and exactly one key.
  expect(guest.BookingInfo).toHaveLength(4);
  expect(guest.BookingInfo[0]).toBe('W^W');
  expect(guest).toMatchObject({ IsMiles: false, UseTrailMiles: false });
  expect(guest).not.toHaveProperty('IsReferal');

  const member = sell(memberRoad, choose(memberRoad, 100, regular));
  expect(member.BookingInfo).toEqual(guest.BookingInfo.slice(0, 2));
  expect(member).toMatchObject({ IsMiles: true, IsReferal: false });
});

it('sells both directions of a round trip, each with its package', () => {
  const sale = sell(guestRoad, choose(guestRoad, 100, flexible), choose(guestRoad, 200, regular));
  // Two keys leave no room for times, even for a guest: each entry joins both directions with a
  // dot, departure first.
  expect(sale.BookingInfo).toHaveLength(2);
  expect(sale.BookingInfo[0]).toBe('H^H.W^W');
  expect(sale.BundlingSegments).toEqual([
    {
      SegmentSellKey: 'ZV100~2026-03-01~~CGK~1000',
      SellByOtherSsrs: [{ PassengerNumber: 0, SsrCode: 'BPX' }],
    },
    {
      SegmentSellKey: 'ZV200~2026-03-01~~CGK~1000',
      SellByOtherSsrs: [{ PassengerNumber: 0, SsrCode: 'REG' }],
    },
  ]);
});

it('gives a key two times that differ by the time in the air, wherever the device is', () => {
  const { key } = choose(guestRoad, 100, regular);
  expect(key.flightDuration).toBe(120);
  // 120 minutes are 7,200,000 ms. Taking each station's own offset instead would add the
  // difference between their time zones.
  expect(Date.parse(key.arrival_time) - Date.parse(key.departure_time)).toBe(120 * 60_000);
});

it('hands the premium class on only when every flight is in it', () => {
  const [there, back] = [choose(guestRoad, 100, premium), choose(guestRoad, 200, regular)];
  const rest = { premiumExtra: 0, salutation: [] };
  expect(flightSelection(search, [there], rest)).toMatchObject({
    requestBooking: { ProductClass: 'CE', flightTypeBundlingName: 'Crestline' },
    bundlingSSRCode: 'KRV',
  });
  // The return is in the regular package, so the check over both offers fails and no class is set.
  expect(flightSelection(search, [there, back], rest).requestBooking.ProductClass).toBeUndefined();
});
