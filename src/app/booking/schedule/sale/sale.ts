import type { TitleOption } from 'contract/common';
import type { AvailabilitySchedule, FlightInfo, FlightPackageOption } from 'contract/availability';
import type { SellFlightsRequest } from 'contract/sale';
import type { OneOrMore } from 'contract/wire';
import { getTimeUtc } from '../../../core/dates/calendar';
import { getFlightMinutes } from '../../../core/dates/flight-times';
import { fareKey, premiumPackage, regularPackage } from '../../../travel/fares/fares';
import type { Buyer } from '../../../travel/payment/services-sale';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type {
  ChosenFlight,
  FlightSelectionState,
  PromotionFlags,
  SelectedJourneyKey,
} from '../../../travel/flights/flight-selection';
import type { ScheduleJourneyItem } from '../rules/journey-list';
import type { BookingRoad } from '../../road';

/** What the traveller has chosen for one direction. The departure stands first wherever several are listed. */
export interface ChosenJourney {
  key: SelectedJourneyKey;
  flight: ChosenFlight;
  offer: FlightPackageOption;
  /** Rupiah for one adult, as the flight's card has shown it. */
  price: number | undefined;
}

/** One chosen journey for each direction of a search. */
export type ChosenTrip = Readonly<OneOrMore<ChosenJourney>>;

export function chooseJourney(
  item: ScheduleJourneyItem,
  direction: AvailabilitySchedule,
  offer: FlightPackageOption,
  promotions: PromotionFlags,
  road: BookingRoad,
): ChosenJourney {
  const { journey, info } = item;
  return {
    key: {
      farekey: fareKey(journey, offer.ssr),
      journeykey: journey.journeySellKey,
      ...flightKey(info, promotions),
      ...road.sale.keyDetails(item, direction),
    },
    flight: { flightJourney: direction, journey, segment: journey.segments, flightInfo: info },
    offer,
    price: item.price?.now,
  };
}

/** The part of a key that doesn't depend on how the flight was found. */
export function flightKey(
  { flightNumber, aircraftType, std, sta, deptLTV, arrvLTV }: FlightInfo,
  { isBXVPromo, ...promotions }: PromotionFlags,
): Omit<SelectedJourneyKey, 'farekey' | 'journeykey'> {
  return {
    flightNo: flightNumber,
    aircraftType,
    isFlightBXV: isBXVPromo,
    ...promotions,
    // Each time with the other station's offset, so that the two differ by the time in the air.
    departure_time: getTimeUtc(std, arrvLTV),
    arrival_time: getTimeUtc(sta, deptLTV),
    flightDuration: getFlightMinutes(std, sta, deptLTV, arrvLTV),
  };
}

/** The key of the first segment, on which all that is for the whole journey is sold. */
export function firstSegmentOf(journeykey: string): string {
  return journeykey.replace(/\^.*/, '');
}

export interface FlightSale {
  search: FlightSearchRequest;
  keys: readonly SelectedJourneyKey[];
  /** The code of the package that each journey is sold with. */
  packages: readonly string[];
  buyer: Buyer;
}

export function sellFlightsRequest(
  { search, keys, packages, buyer }: FlightSale,
  road: Pick<BookingRoad['sale'], 'details' | 'sendsTimes'>,
): SellFlightsRequest {
  const joined = (field: 'farekey' | 'journeykey') => keys.map((key) => key[field]).join('.');
  const times =
    road.sendsTimes && keys.length === 1
      ? keys.flatMap(({ departure_time, arrival_time }) => [departure_time, arrival_time])
      : [];
  return {
    Elderly: search.Elderly,
    Adult: search.Adult,
    Child: search.Child,
    Signature: search.Signature,
    PromoCode: search.PromoCode,
    CustomerNumber: buyer?.customer_number ?? '',
    OrgCode: buyer?.org_code ?? '',
    IsPackage: false,
    DisplayCurrencyCode: 'IDR',
    BookingInfo: [joined('farekey'), joined('journeykey'), ...times],
    BundlingSegments: keys.map(({ journeykey }, index) => ({
      SegmentSellKey: firstSegmentOf(journeykey),
      SellByOtherSsrs: [{ PassengerNumber: 0, SsrCode: packages[index] ?? regularPackage }],
    })),
    ...road.details(search),
  };
}

/** What the steps after the sale, or after a change of flights, find in the page state. */
export function flightSelection(
  search: FlightSearchRequest,
  chosen: ChosenTrip,
  { premiumExtra, salutation }: { premiumExtra: number; salutation: TitleOption[] },
): FlightSelectionState {
  const [departure, back] = chosen;
  const { flightJourney, flightInfo } = (back ?? departure).flight;
  const { cityOrigin, cityDestination } = flightJourney.info;
  const isPremium = chosen.every(({ offer }) => offer.ssr === premiumPackage);
  return {
    requestBooking: {
      ...search,
      ...(isPremium && { ProductClass: 'CE' }),
      flightTypeBundlingName: departure.offer.bundlingName,
    },
    keySelected: chosen.map(({ key }) => key),
    flightData: { originCity: cityOrigin, destCity: cityDestination, flightType: flightInfo.flightType },
    selectedBundles: [null, null],
    selectedFlight: chosen.map(({ flight }) => flight),
    selectedFlightPackage: chosen.map(({ offer }) => offer),
    bundlingSSRCode: departure.offer.ssr,
    bundlingSSRCodeReturn: back?.offer.ssr,
    totalKRVBenefitPrice: premiumExtra,
    salutation,
  };
}
