/** A salutation. */
export interface TitleOption {
  /** The code that requests carry. */
  title: string;
  /** What a picker shows. */
  description: string;
}

export interface CountryRecord {
  /** Two letters: "ID" for Indonesia. */
  countryCode: string;
  name: string;
  /** International dialling code, digits only. */
  phoneCode: string;
}

export interface ProvinceRecord {
  provinceStateCode: string;
  name: string;
}

export interface CityRecord {
  cityCode: string;
  name: string;
}
