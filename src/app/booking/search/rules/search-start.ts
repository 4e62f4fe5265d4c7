import { StorageKeys } from '../../../core/constants/storage-keys';
import type { CredentialsService } from '../../../core/session/credentials.service';
import { isSkyvale } from '../../../core/session/is-skyvale';
import { storedText } from '../../../core/storage/stored';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { SearchEntryState } from '../../../travel/search/search-handover';
import { cabinFields } from './search-choices';

const promotionStatus = storedText(StorageKeys.StatusPromo);
const promotionCode = storedText(StorageKeys.PromoPaymentCode);

type Member = Pick<CredentialsService, 'credentials' | 'familyCorpMember'>;

/** A member's search. Products and promotions are for the airline's own members. */
export function memberSearch(entry: SearchEntryState, member: Member): FlightSearchRequest {
  const isOwnMember = isSkyvale(member.credentials);
  const promotion = isOwnMember ? entry.promoData : undefined;
  const search: FlightSearchRequest = {
    ...emptySearch(),
    ...stationsOf(entry),
    Signature: member.credentials?.navitaire_token ?? '',
    PromoCode: promotion?.code ?? (isOwnMember ? memberPromotion(member) : ''),
    RequestType: promotion?.type ?? 'Swivo',
    IsKinfolkPack: false,
    ReferalCode: '',
    UseTrailMiles: false,
  };
  const { fromCode, fromCity, toCode, toCity } = entry.bestfare ?? {};
  if (fromCode && fromCity && toCode && toCity)
    Object.assign(search, { Departure: fromCode, DepartDesc: fromCity, Arival: toCode, ArrDesc: toCity });
  if (entry.useMileage) Object.assign(search, { UseMileage: true, RequestType: 'Mileage' });
  if (entry.useTrailMiles) Object.assign(search, { UseTrailMiles: true, RequestType: 'TrailMiles' });
  return entry.crestline ? { ...search, ...cabinFields('CE') } : search;
}

/** The promo code of guests who haven't entered one. */
export const guestPromoCode = 'LTFRB';

/** A guest's search. A teaser names its stations by code alone; `nameStations` adds what they are called. */
export function guestSearch({ bestfare, ...entry }: SearchEntryState): FlightSearchRequest {
  const search: FlightSearchRequest = {
    ...emptySearch(),
    ...stationsOf(entry),
    PromoCode: guestPromoCode,
    FareClass: promotedClass(),
    MaxBudget: 2_500_000,
    isRequestComplete: true,
  };
  if (bestfare?.fromCode && bestfare.toCode)
    Object.assign(search, {
      Departure: bestfare.fromCode,
      DepartDesc: '',
      Arival: bestfare.toCode,
      ArrDesc: '',
    });
  if (bestfare?.date) search.Date = bestfare.date;
  if (bestfare?.returnDate) search.ReturnDate = bestfare.returnDate;
  if (bestfare?.trip) search.Trip = bestfare.trip;
  return search;
}

/** Whether the search has a station of which it knows the code alone. */
export function lacksStationNames({ Departure, DepartDesc, Arival, ArrDesc }: FlightSearchRequest): boolean {
  return (!!Departure && !DepartDesc) || (!!Arival && !ArrDesc);
}

function stationsOf({ departure, departDesc, arival, arrDesc }: SearchEntryState) {
  if (!departure) return {};
  return {
    Departure: departure,
    DepartDesc: departDesc ?? '',
    Arival: arival ?? '',
    ArrDesc: arrDesc ?? '',
  };
}

/** A company's members fly at its discount. */
function memberPromotion({ familyCorpMember }: Member): string {
  return familyCorpMember?.items.AccountRequestor?.PartnerCorpDiscount || 'JZWUWSI';
}

/** "PROMO3ECO7" is bound to the booking class "ECO", which stands between the last "3" and the last "7". */
function promotedClass(): string {
  if (promotionStatus.get() !== 'classpromo') return '';
  return /3([^3]*)7[^37]*$/.exec(promotionCode.get() ?? '')?.[1]?.toUpperCase() ?? '';
}
