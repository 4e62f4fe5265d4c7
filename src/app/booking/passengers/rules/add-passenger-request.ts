/*
 * Builds what the reservation system is sent about passengers. addPassengerRequest splits the
 * entries by type into four lists, and each passenger is put together from the entry's own fields,
 * a shared block of passport and company details, and a pair of travel documents. The entries
 * themselves stay untouched, since a change of document order works on copies. lastTripText is a
 * separate path: it needs the passengers of an existing booking, because their numbers go into its
 * text.
 */
import type {
  AddPassengerRequest,
  InfantPassengerInfo,
  PassengerInfo,
  PaxContact,
  TravelDocument,
} from 'contract/passengers';
import type { Booking } from 'contract/reservation';
import type { PricedType } from 'contract/wire';
import { dayFromNow } from '../../../core/dates/calendar';
import { nationalNumber } from '../../../core/meant';
import type { SelectedJourneyKey } from '../../../travel/flights/flight-selection';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { blankEntry, type PassengerEntry } from './passenger-entry';

/** In days from today. The reservation system needs passport dates even for those who travel without one. */
const standInPassport = { issued: -200, expires: 600 };

/** No form asks for a passenger's company. */
const corporatePaxInfo = { CompanyAddress: '', CompanyEmail: '', CompanyName: '', CompanyPhone: '' };

export interface PassengerList {
  search: FlightSearchRequest;
  /**
   * In the order of travel: the first one or two are used, and their keys are joined in this
   * order.
   */
  journeys: readonly Pick<SelectedJourneyKey, 'journeykey'>[];
  entries: readonly PassengerEntry[];
  contact: PaxContact;
  /** The e-mail address of the session's account. */
  username: string | undefined;
  wantsNews: boolean;
  /**
   * Sends the identity document in the first slot and leaves the health document out.
   */
  passportFirst?: boolean;
}

export function addPassengerRequest(list: PassengerList): AddPassengerRequest {
  const { Adult, Child, Elderly, Infant, Trip, Signature, Departure } = list.search;
  // The swap has to come before the lists are made, because both the passport details and the
  // documents are read from the swapped fields.
  const entries = list.passportFirst ? list.entries.map(withPassportFirst) : list.entries;
  // Filtering keeps the order of the entries. An infant names its adult by position among the
  // adults, so reordering them here would seat it with somebody else.
  const ofType = (type: PricedType) => entries.filter(({ PaxType }) => PaxType === type);
  const seated = (type: PricedType) => ofType(type).map((entry) => toPassengerInfo(entry, Departure));
  const PhoneNo = nationalNumber(list.contact.PhoneNo, list.contact.PhoneNoCode);
  // A one-way trip sends one key even if a second journey is still selected. Keys "A" and "B" of a
  // return trip become "A.B" for the journeys and "A^B" for the segments.
  const keys = list.journeys.slice(0, Trip === 'OneWay' ? 1 : 2).map(({ journeykey }) => journeykey);
  return {
    Adult,
    Child,
    Elderly,
    Infant,
    Trip,
    Signature,
    AdultPassenger: seated('ADT'),
    ChildPassenger: seated('CHD'),
    ElderlyPassenger: seated('SRC'),
    InfantPassenger: ofType('INF').map((entry) => toInfantInfo(entry, Departure)),
    PaxContact: { ...list.contact, PhoneNo, Phone: PhoneNo },
    JourneySellKey: keys.join('.'),
    SegmentSellKey: keys.join('^'),
    HashCode: list.username ?? '',
    isSpam: list.wantsNews,
  };
}

function toPassengerInfo(entry: PassengerEntry, origin: string): PassengerInfo {
  const { Dob, FirstName, LastName, CustomerNumber, Title, IsUpdate } = entry;
  return {
    Dob,
    FirstName,
    LastName,
    CustomerNumber,
    Title,
    ...details(entry, origin),
    TravelDocs: documents(entry),
    IsUpdate,
  };
}

function toInfantInfo(entry: PassengerEntry, origin: string): InfantPassengerInfo {
  const { Sex, Dob, FirstName, LastName, CustomerNumber } = entry;
  // "0" is the first adult and must survive as 0, so the test below is for NaN and not for a falsy
  // value. A missing or empty number becomes null.
  const adult = parseInt(entry.AdtNumber ?? '', 10);
  return {
    Sex,
    Dob,
    FirstName,
    LastName,
    InfantWith: Number.isNaN(adult) ? null : adult,
    CustomerNumber,
    ...details(entry, origin),
    TravelDocsInf: documents(entry),
  };
}

/**
 * Both slots are searched for "P", since withPassportFirst may have moved the passport to the
 * first.
 */
function details(entry: PassengerEntry, origin: string) {
  // The entry keeps the passport's details when another document is chosen instead.
  const hasPassport = [entry.Doctype, entry.DoctypeId].includes('P');
  const { DocIssue, DocExp, DocIssuedDate } = hasPassport ? entry : blankEntry(entry.PaxType);
  return {
    Nationality: entry.Nationality,
    PassportBirthCountry: DocIssue,
    PassportExpDate: DocExp || dayFromNow(standInPassport.expires),
    PassportIssuedByCode: DocIssue,
    PassportIssuedDate: DocIssuedDate || dayFromNow(standInPassport.issued),
    PassportNationality: DocIssue,
    ResidentCountry: DocIssue,
    ...corporatePaxInfo,
    FullAddress: entry.Address1,
    TripPurpose: entry.TripPurpose,
    DepStation: origin,
    FreqFlayerNo: entry.FreqFlayerNo,
  };
}

/**
 * Overwrites the health document with the identity document, of whatever type, and empties the
 * second slot. "COV" 2 with "P" X1 becomes "P" X1 followed by a pair of nulls, so two documents
 * are still sent.
 */
function withPassportFirst(entry: PassengerEntry): PassengerEntry {
  return {
    ...entry,
    DocNumber: entry.DocNumberId,
    Doctype: entry.DoctypeId,
    DocNumberId: null,
    DoctypeId: null,
  };
}

/** Always two, filled or not: health, then identity. */
function documents(entry: PassengerEntry): TravelDocument[] {
  return [
    { DocNumber: entry.DocNumber, DocType: entry.Doctype },
    { DocNumber: entry.DocNumberId, DocType: entry.DoctypeId },
  ];
}

/** "LastTrip#1~Jakarta^2~", for a comment on the booking. Passengers are found by their type and first name. */
export function lastTripText(passengers: Booking['passengers'], entries: readonly PassengerEntry[]): string {
  // Passenger numbers count from 0 in the booking and from 1 in the text. Items follow the
  // booking's order, a passenger without a matching entry adds none, and with no match at all the
  // text is just "LastTrip#".
  const items = passengers.flatMap(({ passengerNumber, passengerTypeInfo, names }) =>
    entries
      .filter(({ PaxType }) => PaxType === passengerTypeInfo.paxType)
      .filter(({ FirstName }) => FirstName && FirstName.toUpperCase() === names[0]?.firstName.toUpperCase())
      .map(({ LastTrip = '' }) => `${passengerNumber + 1}~${LastTrip}`),
  );
  return `LastTrip#${items.join('^')}`;
}
