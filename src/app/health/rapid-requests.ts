/*
 * Translates between a booking, the ticks on the page and the requests to the airline.
 * `rapidSegments` creates the records that the page shows, with the tests ticked in advance, and
 * `markBought` updates them in place after a fresh read of the booking. `rapidTestsToSell` turns
 * what is ticked and not yet bought into sale lines. `contactAndPax` builds the separate request
 * that changes the contact, filling in values that the booking lacks.
 */
import type { AvailableSsr, SsrSellSegment } from 'contract/addons';
import type { AddPassengerRequest, PassengerInfo, PaxContact } from 'contract/passengers';
import type { BookedPassenger, Booking } from 'contract/reservation';
import type { PricedType } from 'contract/wire';
import { dayFromNow } from '../core/dates/calendar';
import { type AddOnSegment, oneOf } from '../travel/add-ons/add-on-segment';
import { buildSsr } from '../travel/add-ons/build-segments';
import type { RapidTestLookupHandover } from './rapid-lookup';

/** Days until the made-up passport dates of passengers without one. The reservation system requires them. */
const standInPassportDays = 600;

/** Builds the segments of a journey, with a test chosen for each passenger if one is offered. */
export function rapidSegments(
  booking: Booking,
  journeyIndex: number,
  offer: AvailableSsr | null,
): AddOnSegment[] {
  const segments = buildSsr(booking, journeyIndex);
  // The flights after the first get the tick too, although only the first is sold. A null offer
  // leaves null, which means unticked.
  for (const passenger of segments.flatMap(({ passenggers }) => passenggers))
    passenger.rapidTestSsr = offer && oneOf(offer.ssrCode, 0);
  return segments;
}

/** Marks the passengers who already have a test. */
export function markBought(segments: readonly AddOnSegment[], { journeys }: Booking): void {
  // Flights are matched by their sell key across the whole booking, since `segments` may cover
  // only some of its journeys.
  const booked = journeys.flatMap((journey) => journey.segments);
  for (const { segmentSellKey, passenggers } of segments) {
    // A flight that isn't found counts as having no tests. The mark is set either way, so a test
    // that has left the booking loses its mark as well.
    const held = booked.find((segment) => segment.segmentSellKey === segmentSellKey)?.paxSSRs ?? [];
    for (const passenger of passenggers)
      passenger.rapidBought = held.some(
        ({ passengerNumber, ssrCode }) => ssrCode === 'RPD' && passengerNumber === passenger.passenggerNumber,
      );
  }
}

/** Returns the chosen tests that aren't booked yet. Each is sold on the first flight of its journey. */
export function rapidTestsToSell(journeys: readonly (readonly AddOnSegment[])[]): SsrSellSegment[] {
  // `slice` yields nothing for a journey without segments, where an index would yield undefined.
  // Journeys [S1, S2] and [R1] give S1 and R1. Flights without a test to sell are filtered out at
  // the end, so an empty result means that there is nothing to sell, and the store relies on that.
  return journeys
    .flatMap((segments) => segments.slice(0, 1))
    .map(({ segmentSellKey, passenggers }) => ({
      SegmentSellKey: segmentSellKey,
      IsPackage: false,
      isBundling: false,
      sellByOtherSsrs: passenggers.flatMap(({ passenggerNumber, rapidTestSsr, rapidBought }) =>
        rapidTestSsr && !rapidBought
          ? [{ PassengerNumber: passenggerNumber, SsrCode: rapidTestSsr.ssrCode }]
          : [],
      ),
    }))
    .filter(({ sellByOtherSsrs }) => sellByOtherSsrs.length > 0);
}

/** Builds the request for a new e-mail address. It must repeat all passengers but the infants. */
export function contactAndPax(
  { getBooking, requestBooking, keySelected }: RapidTestLookupHandover,
  userId: string,
): AddPassengerRequest {
  const { Adult, Child, Elderly, Infant, Trip, Signature, Departure } = requestBooking;
  // Groups the passengers by price type, in the order of the booking. A type that nobody has gives
  // an empty list.
  const ofType = (type: PricedType) =>
    getBooking.passengers
      .filter(({ passengerTypeInfo }) => passengerTypeInfo.paxType === type)
      .map((passenger) => passengerInfo(passenger, Departure));
  // For the journeys A and B, the request carries "A.B" and "A^B".
  const keys = keySelected.map(({ journeykey }) => journeykey);
  return {
    Adult,
    Child,
    Elderly,
    Infant,
    Trip,
    Signature,
    AdultPassenger: ofType('ADT'),
    ChildPassenger: ofType('CHD'),
    ElderlyPassenger: ofType('SRC'),
    InfantPassenger: null,
    PaxContact: contactOf(getBooking),
    JourneySellKey: keys.join('.'),
    SegmentSellKey: keys.join('^'),
    HashCode: userId,
    isSpam: false,
  };
}

/**
 * Expects at least one name. Details that the booking lacks become null, except for those that get
 * a made-up value: the passport dates and the address.
 */
function passengerInfo(passenger: BookedPassenger, DepStation: string): PassengerInfo {
  const { names, passengerInfo: info, passengerAddresses } = passenger;
  // Only the first document counts. Without any, `at(0)` is undefined and the fallbacks below
  // apply.
  const document = passenger.passengerTravelDocuments.at(0);
  // Computed when the request is built, so it moves along with the current day.
  const standInDate = dayFromNow(standInPassportDays);
  return {
    Dob: passenger.passengerTypeInfo.dob,
    FirstName: names[0]!.firstName,
    LastName: names[0]!.lastName,
    Title: names[0]!.title,
    CustomerNumber: passenger.customerNumber,
    Nationality: info.nationality,
    ResidentCountry: info.residentCountry,
    PassportBirthCountry: document?.birthCountry ?? null,
    PassportExpDate: document?.expirationDate ?? standInDate,
    PassportIssuedByCode: document?.issuedByCode ?? null,
    PassportIssuedDate: document?.issuedDate ?? standInDate,
    PassportNationality: document?.nationality ?? null,
    CompanyAddress: null,
    CompanyEmail: null,
    CompanyName: null,
    CompanyPhone: null,
    FullAddress: passengerAddresses.find(({ typeCode }) => typeCode === 'C')?.addressLine1 ?? 'rapid',
    TripPurpose: 'no_trip',
    DepStation,
    FreqFlayerNo: null,
    TravelDocs: [{ DocNumber: document?.docNumber ?? null, DocType: document?.docTypeCode ?? null }],
  };
}

/** The postal address is made up: the airline requires one, but a booking doesn't contain it. */
function contactOf({ bookingContacts }: Booking): PaxContact {
  // The booking needs at least one contact, and that contact a name, or this throws. The address
  // returned is the one on record: the store overwrites `Email` before it sends the request. The
  // phone number is passed on whole, in both fields.
  const { names, emailAddress, homePhone } = bookingContacts[0]!;
  const { title: Title, firstName: FirstName, lastName: LastName } = names[0]!;
  return {
    Email: emailAddress,
    Title,
    FirstName,
    LastName,
    PhoneNoCode: '62',
    PhoneNo: homePhone,
    Phone: homePhone,
    City: 'JKT',
    State: 'JKT',
    Address: 'JKT',
    ZipCode: '1111',
    Country: 'ID',
    CorpInfo: '',
    CustomerNumber: '',
    FullName: `${FirstName} ${LastName}`,
  };
}
