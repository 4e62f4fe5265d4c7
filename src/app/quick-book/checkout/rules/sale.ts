import type { SsrSellRequest } from 'contract/addons';
import type { Booking } from 'contract/reservation';
import type { SellFlightsRequest } from 'contract/sale';
import { firstSegmentOf, sellFlightsRequest } from '../../../booking/schedule/sale/sale';
import { hasGiftKV05 } from '../../../core/dates/campaign-windows';
import { premiumCodes, premiumCodesWithGift } from '../../../travel/fares/premium-class';
import { type Buyer, servicesSale } from '../../../travel/payment/services-sale';
import type { SelectedJourneyKey } from '../../../travel/flights/flight-selection';
import { type FlightSearchRequest, seatsOf } from '../../../travel/search/flight-search-request';

/** The package of a fare that wasn't chosen among the schedule's bundles. */
const economyPackage = 'ECO';

/** The offered flights and their buyer. They are sold in the session whose signature the search has. */
export interface Order {
  search: FlightSearchRequest;
  keys: SelectedJourneyKey[];
  buyer: Buyer;
}

export function hasEveryDirection({ search, keys }: Order): boolean {
  return keys.length === (search.Trip === 'RoundTrip' ? 2 : 1);
}

/** The premium class also gets the economy package. Its services are sold once the passengers are named. */
export function flightsSale({ search, keys, buyer }: Order): SellFlightsRequest {
  return sellFlightsRequest(
    { search, keys, buyer, packages: keys.map(() => economyPackage) },
    { sendsTimes: true, details: () => ({ IsMiles: false, IsReferal: false }) },
  );
}

/** The services of the premium class for everybody who has a seat, in each direction. */
export function crestlineSale(order: Order): SsrSellRequest {
  const codes = hasGiftKV05(order.search.Date) ? premiumCodesWithGift() : premiumCodes();
  const sellByOtherSsrs = Array.from({ length: seatsOf(order.search) }, (_, PassengerNumber) =>
    codes.map((SsrCode) => ({ PassengerNumber, SsrCode })),
  ).flat();
  const ssrSegments = order.keys.map(({ journeykey }) => ({
    SegmentSellKey: firstSegmentOf(journeykey),
    IsPackage: false,
    isBundling: false,
    sellByOtherSsrs,
  }));
  return servicesSale(order.search.Signature, order.buyer, ssrSegments);
}

/** Whether a booking has the premium class's services. They are sold together, so one is enough to check. */
export function holdsCrestline({ journeys }: Booking): boolean {
  return !!journeys[0]?.segments[0]?.paxSSRs.some(({ ssrCode }) => ssrCode === 'KRV');
}
