import type { FacilityGroup, HotelDetailRecord, HotelText } from 'contract/hotel';
import type { Language } from '../../core/texts/i18n.service';

/** A hotel with its groups of facilities, of which its record has only the ids. */
export interface HotelWithGroups extends HotelDetailRecord {
  facilityGroupsDetails: FacilityGroup[];
}

/** Adds the groups from the catalogue, where the ids are texts. Leaves out groups that it lacks. */
export function withGroups(hotel: HotelDetailRecord, catalogue: readonly FacilityGroup[]): HotelWithGroups {
  const groups = hotel.facilityGroups.flatMap((group) => catalogue.filter(({ id }) => id === String(group)));
  return {
    ...hotel,
    facilityGroupsDetails: groups.toSorted((one, other) => Number(one.id) - Number(other.id)),
  };
}

export function inLanguage(language: Language): (text: HotelText) => string {
  return ({ en, id }) => (language === 'id-ID' ? id : en);
}
