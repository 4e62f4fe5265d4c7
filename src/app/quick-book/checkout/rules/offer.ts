import type { AvailabilityResponse, AvailabilitySchedule, FlightInfo } from 'contract/availability';
import { flightKey } from '../../../booking/schedule/sale/sale';
import { getTypeCabin, TypeCabin } from '../../../core/constants/type-cabin';
import { dateTostring } from '../../../core/dates/calendar';
import { type AuthCredentials, ownOrganisation } from '../../../core/session/auth-credentials';
import { journeyPrice } from '../../../travel/fares/fares';
import type {
  FlightSelectionState,
  PromotionFlags,
  SelectedJourneyKey,
} from '../../../travel/flights/flight-selection';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { QuickbookSelection } from '../../selection';

/** A discount also saves the tax on it. */
const discountWithTax = 1.1;

/** One direction, as the card shows it. */
export interface OfferRow extends Pick<FlightInfo, 'std' | 'sta' | 'aircraftType' | 'flightNumber'> {
  depStation: string;
  depCity: string;
  arrStation: string;
  arrCity: string;
  depDate: string;
  discount: number;
}

interface OfferedKey extends SelectedJourneyKey {
  return_departure: string;
  return_arrival: string;
  return_departure_time: string;
  return_arrival_time: string;
}

/** The lowest fare of a trip. `schedules` and `keyChoosen` have the same flights, one for each direction. */
export interface Offer {
  schedules: OfferRow[];
  keyChoosen: OfferedKey[];
  objFlightData: FlightSelectionState['flightData'];
  /** Rupiah for one passenger, on all directions. */
  totalPricePerPax: number;
  disc: number;
}

/** The kind of traveller: a member of the airline, a member of a company, or a guest. */
export type OrgCode = 'MEMBER' | 'CORP' | 'ZV';

/** Returns the search for the lowest fare, without a session yet. The cabin is only in `ProductClass`. */
export function bestPriceSearch(
  selection: QuickbookSelection,
  PromoCode: string | null,
): FlightSearchRequest {
  const { Adult, Child, Infant, Elderly } = selection.DataPax.pax;
  const day = (date: Date | null) => (date ? dateTostring(date) : '');
  return {
    ...emptySearch(),
    ...{ Adult, Child, Infant, Elderly, PromoCode },
    Departure: selection.departStation,
    Arival: selection.arrivalStation,
    Date: day(selection.DepartureDate),
    ReturnDate: day(selection.ReturnDate),
    Trip: selection.Type,
    TripInfo: selection.tripType ?? 'Domestic',
    Class: TypeCabin.NR,
    ProductClass: getTypeCabin(selection.classType),
    HxfrPromoCode: '',
  };
}

/** Returns the search for all flights of the same trip. */
export function normalSearch(
  search: FlightSearchRequest,
  selection: QuickbookSelection,
): FlightSearchRequest {
  const { FlightPurpose: _, ...trip } = search;
  return {
    ...trip,
    DepartDesc: selection.departCity,
    ArrDesc: selection.arrivalCity,
    FareClass: '',
    ReferalCode: '',
  };
}

export const isCrestline = ({ ProductClass }: FlightSearchRequest) => ProductClass === 'CE';

/**
 * Returns the offer, or undefined if there is no outbound flight or no price. `extra` is the price of the
 * premium class's services, which are sold on the first flight of each direction.
 */
export function buildContent({ schedules }: AvailabilityResponse, extra: number): Offer | undefined {
  const directions = schedules.flatMap((schedule) =>
    schedule.info.flightInfo.slice(0, 1).map((flight) => ({ schedule, flight })),
  );
  const last = directions.at(-1);
  if (!schedules[0]?.journeys.length || !last) return undefined;
  const sum = (amount: (flight: FlightInfo) => number) =>
    directions.reduce((total, { flight }) => total + amount(flight), 0);
  const totalPricePerPax = sum(({ priceWithTax }) => journeyPrice(priceWithTax, { extra }).now);
  if (!(totalPricePerPax > 0)) return undefined;
  return {
    schedules: directions.map(({ schedule, flight }) => rowOf(schedule, flight)),
    keyChoosen: directions.map(({ schedule, flight }) => keyOf(schedule, flight)),
    objFlightData: {
      originCity: last.schedule.info.cityOrigin,
      destCity: last.schedule.info.cityDestination,
      flightType: last.flight.flightType,
    },
    totalPricePerPax,
    disc: sum(({ discountAmount }) => Math.max(0, discountAmount)),
  };
}

export function getOrgCode(member: Pick<AuthCredentials, 'org_code'> | undefined): OrgCode {
  if (!member) return 'ZV';
  return member.org_code === ownOrganisation ? 'MEMBER' : 'CORP';
}

/** Returns the full price and the discount, in rupiah. A company's members only see what they pay. */
export function shownPrice({ totalPricePerPax, disc }: Offer, orgCode: OrgCode) {
  const discount = orgCode === 'CORP' ? 0 : disc;
  return { price: totalPricePerPax + Math.round(discountWithTax * discount), discount };
}

function rowOf(schedule: AvailabilitySchedule, flight: FlightInfo): OfferRow {
  const { std, sta, aircraftType, flightNumber, discountAmount: discount } = flight;
  return {
    depStation: schedule.departureStation,
    depCity: schedule.cityOrigin,
    arrStation: schedule.arrivalStation,
    arrCity: schedule.cityDestination,
    depDate: schedule.departureDate,
    ...{ std, sta, aircraftType, flightNumber, discount },
  };
}

/** Quick bookings look up no promotions, so a flight has only those in the airline's answer. */
function keyOf({ info }: AvailabilitySchedule, flight: FlightInfo & Partial<PromotionFlags>): OfferedKey {
  const { isBXVPromo = false, isRozuzPromo = false, isYoungra = false, isBestWestern = false } = flight;
  const key = flightKey(flight, {
    isBXVPromo,
    isRozuzPromo,
    isYoungra,
    isBestWestern,
    promoCodeYoungra: null,
  });
  return {
    farekey: flight.fareSellKey,
    journeykey: flight.journeySellKey,
    ...key,
    departure: info.cityOrigin,
    arrival: info.cityDestination,
    return_departure: info.cityOrigin,
    return_arrival: info.cityDestination,
    return_departure_time: key.arrival_time,
    return_arrival_time: key.departure_time,
  };
}
