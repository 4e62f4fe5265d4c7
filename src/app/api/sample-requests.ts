/*
 * Supplies ready-made passengers, a contact and a sale request built from fixed values. The
 * passenger helper and the infant both spread `details` and then override what differs, while
 * `sampleSale` wraps passengers made by the caller, with the chosen fares and journeys, into one
 * complete request.
 */
import type { InfantPassengerInfo, PassengerInfo, PaxContact } from 'contract/passengers';
import type { SellFlightsRequest } from 'contract/sale';

/* Complete requests for the gallery and for tests, which replace only the fields that matter to them. */

type Seated = Pick<SellFlightsRequest, 'Adult' | 'Child' | 'Elderly' | 'Signature'>;

/** What all passengers have in common: no passport, no company. */
const details = {
  Dob: '1990-05-01',
  LastName: 'Wijaya',
  Nationality: 'ID',
  PassportBirthCountry: null,
  PassportExpDate: '2030-01-01',
  PassportIssuedByCode: null,
  PassportIssuedDate: '2025-01-01',
  PassportNationality: null,
  ResidentCountry: null,
  CompanyAddress: '',
  CompanyEmail: '',
  CompanyName: '',
  CompanyPhone: '',
  DepStation: 'CGK',
};

export function samplePassenger(
  Title: string,
  FirstName: string,
  LastName = details.LastName,
): PassengerInfo {
  // The arguments stand after the spread, so they win over the shared values. `TravelDocs` is a
  // new array at each call: a document added to one passenger doesn't turn up in another.
  return { ...details, Title, FirstName, LastName, TravelDocs: [] };
}

/** Travels with the first adult. */
export const sampleInfant: InfantPassengerInfo = {
  ...details,
  FirstName: 'Sinta',
  Dob: '2026-08-01',
  Sex: 'F',
  InfantWith: 0,
  TravelDocsInf: [],
};

export const sampleContact: PaxContact = {
  Email: 'sari@example.test',
  Title: 'MRS',
  FirstName: 'Sari',
  LastName: 'Wijaya',
  PhoneNoCode: '62',
  PhoneNo: '81234567890',
  Phone: '81234567890',
  City: 'JKT',
  State: 'JKT',
  ZipCode: '1111',
  Country: 'ID',
  Address: 'JKT',
  CorpInfo: '',
  FullName: 'Sari Wijaya',
  CustomerNumber: '',
};

export function sampleSale(
  { Adult, Child, Elderly, Signature }: Seated,
  journeys: readonly (readonly [fareKey: string, journeyKey: string])[],
): SellFlightsRequest {
  // `BookingInfo` holds two strings, with fares and journeys in the same order. The pairs `['f1',
  // 'j1']` and `['f2', 'j2']` give `['f1.f2', 'j1.j2']`, and no pairs give two empty strings.
  return {
    Adult,
    Child,
    Elderly,
    Signature,
    PromoCode: null,
    IsMiles: false,
    CustomerNumber: '',
    OrgCode: '',
    IsPackage: false,
    DisplayCurrencyCode: 'IDR',
    BookingInfo: [journeys.map(([fare]) => fare).join('.'), journeys.map(([, journey]) => journey).join('.')],
    BundlingSegments: null,
  };
}
