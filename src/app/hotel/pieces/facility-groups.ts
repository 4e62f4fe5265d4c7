import type { FacilityGroup, HotelDetailRecord, HotelText } from 'contract/hotel';
import type { Language } from '../../core/texts/i18n.service';

/** A hotel with its groups of facilities, which its record only numbers. */
export interface HotelWithGroups extends HotelDetailRecord {
  facilityGroupsDetails: FacilityGroup[];
}

/** The record has a group's id as a number, the catalogue as text. A group that the catalogue lacks is left out. */
export function withGroups(hotel: HotelDetailRecord, catalogue: readonly FacilityGroup[]): HotelWithGroups {
  const groups = hotel.facilityGroups.flatMap((group) => catalogue.filter(({ id }) => id === String(group)));
  return {
    ...hotel,
    facilityGroupsDetails: groups.toSorted((one, other) => Number(one.id) - Number(other.id)),
  };
}

export function inLanguage(language: Language): (text: HotelText) => string {
  return ({ en, id }) => (language === 'en-US' ? en : id);
}
