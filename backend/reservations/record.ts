/*
 * Translates a booking into the answers that the app reads: the full record, and a shorter list of
 * stations with their local times. It reads the booking without changing it. The record is built
 * from the top down, from booking to passengers and journeys, then segments and legs. Fees are
 * matched to passengers by number, while services and seats are matched to segments by segment
 * key. The caller hands in the present time, on which state, deadline and lift status depend.
 * Moments such as payments are written as instants, departures and arrivals in local form.
 */
import type {
  BookedLeg,
  BookedPassenger,
  BookedSegment,
  BookingRecord,
  FlightDesignator,
  JourneyStationDetail,
  PassengerFee,
  PassengerName,
  PaxSegment,
  ServiceCharge,
  StationDetailsResponse,
} from '../../contract/reservation.ts';
import { findClass } from '../fares/booking-classes.ts';
import type { Charge } from '../fares/charges.ts';
import { convert } from '../fares/currencies.ts';
import { fareKey } from '../fares/schedule.ts';
import { instantText, localText } from '../frame/days.ts';
import { fleet } from '../network/aircraft.ts';
import { isInternational, offset, station } from '../network/stations.ts';
import { type Flight, carrier, flightName, legsOf, printedName, segmentKey } from '../network/timetable.ts';
import {
  type Booking,
  type BookingState,
  type Fee,
  type Name,
  type SoldFlight,
  type Traveller,
  balanceOf,
  costOf,
  deadlineOf,
  findFlight,
  keyOf,
  passengerIdOf,
  paymentCodeOf,
  stateOf,
} from './booking.ts';
import { findCheckIn, liftOf, liftStatuses } from './lift.ts';
import { packageName } from './packages.ts';
import { allowanceOf } from './service-prices.ts';
import { feeCodeOf, servicesLike } from './services.ts';

/**
 * The numbers go out as the record's bookingStatus, whereas the station details send the names
 * below. A further state needs an entry in both tables.
 */
const stateNumbers = { new: 0, held: 1, confirmed: 2, lapsed: 4 } as const;
export const stateNames: Record<BookingState, string> = {
  new: '',
  held: 'Hold',
  confirmed: 'Confirm',
  lapsed: 'Hold Canceled',
};

/** The booking as every screen sees it. */
export function recordOf(booking: Booking, now: number): BookingRecord {
  const state = stateOf(booking, now);
  const deadline = deadlineOf(booking, now);
  // Without a deadline, expiredDate is null and bookingHold is left out of the record altogether,
  // since spreading null adds nothing.
  const holdDateTime = deadline ? instantText(deadline) : null;
  // Products stand in the order of the journeys. The package of a journey must be one that
  // packageName knows, or its product would go out without a name.
  const priceInfoDetail = {
    products: booking.journeys.map((journey) => ({ bundlingProduct: packageName(journey.package)! })),
    paymentInfo: booking.payments.map(({ method }) => ({ paymentMethodDesc: method })),
  };
  // Payments are labelled IDR whatever the booking's currency, which is sent separately as
  // currencyCode. A booking without a contact gets an empty list of contacts.
  return {
    bookingInfo: {
      booking: {
        recordLocator: booking.code,
        numericRecordLocator: paymentCodeOf(booking),
        currencyCode: booking.currency,
        paxCount: booking.travellers.length,
        bookingInfo: {
          bookingStatus: stateNumbers[state],
          bookingDate: instantText(booking.made),
          modifiedDate: instantText(booking.changed),
          expiredDate: holdDateTime,
        },
        ...(holdDateTime && { bookingHold: { holdDateTime } }),
        bookingSum: { balanceDue: balanceOf(booking), totalCost: costOf(booking) },
        typeOfSale: { promotionCode: booking.promotionCode },
        sourcePOS: { organizationCode: booking.organisation },
        passengers: booking.travellers.map((traveller) => asPassenger(booking, traveller)),
        journeys: booking.journeys.map((journey) => ({
          journeySellKey: keyOf(journey),
          segments: journey.flights.map((sold) => asSegment(booking, sold, now)),
        })),
        bookingContacts: booking.contact
          ? [
              {
                names: [asName(booking.contact)],
                emailAddress: booking.contact.email,
                homePhone: booking.contact.phone,
              },
            ]
          : [],
        bookingComments: booking.comments.map((commentText) => ({ commentText })),
        payments: booking.payments.map(({ at, amount }) => ({
          createdDate: instantText(at),
          collectedAmount: amount,
          collectedCurrencyCode: 'IDR',
        })),
      },
    },
    priceInfoDetail,
  };
}

/** The stations' names and offsets from UTC, in the order of the record's journeys and segments. */
export function stationDetailsOf(booking: Booking, now: number): StationDetailsResponse {
  // The journey keys are made by keyOf just as in the record, so the two answers can be matched by
  // key as well as by position.
  const journeyStationDetail = booking.journeys.map((journey): JourneyStationDetail => ({
    journeySellKey: keyOf(journey),
    segmentStationDetail: journey.flights.map(({ flight }) => ({
      departureCode: flight.from,
      departureName: station(flight.from).city,
      departureStandardVariation: offset(flight.from),
      arrivalCode: flight.to,
      arrivalName: station(flight.to).city,
      arrivalStandardVariation: offset(flight.to),
      std: localText(flight.departure),
      sta: localText(flight.arrival),
      flightNo: printedName(flight),
    })),
  }));
  return [
    { recordLocator: booking.code, bookingStatus: stateNames[stateOf(booking, now)], journeyStationDetail },
  ];
}

/**
 * Infants have no passenger entry of their own: they appear inside their adult's, and their fees
 * are listed there too, because chargeInfants books them under the adult's number. A traveller
 * without an address gets an empty list, not an entry with a blank line.
 */
function asPassenger(booking: Booking, traveller: Traveller): BookedPassenger {
  const { number, type, dob, infant, documents } = traveller;
  // One object serves both the single field and the list of one, so the two can't differ.
  const typeInfo = { paxType: type, dob };
  return {
    passengerNumber: number,
    passengerID: passengerIdOf(booking, number),
    customerNumber: traveller.customerNumber,
    names: [asName(traveller.name)],
    passengerTypeInfo: typeInfo,
    passengerTypeInfos: [typeInfo],
    passengerInfo: { nationality: traveller.nationality, residentCountry: traveller.residence },
    passengerTravelDocuments: documents.map((document) => ({
      docTypeCode: document.type,
      docNumber: document.number,
      nationality: document.nationality,
      birthCountry: document.birthCountry,
      issuedByCode: document.country,
      issuedDate: document.issued,
      expirationDate: document.expires,
    })),
    passengerAddresses: traveller.address ? [{ typeCode: 'C', addressLine1: traveller.address }] : [],
    infant: infant && { names: [asName(infant.name)], dob: infant.dob },
    passengerFees: booking.fees
      .filter((fee) => fee.traveller === number)
      .map((fee) => asPassengerFee(fee, booking)),
  };
}

/**
 * Also takes the booking's contact, whose e-mail address and phone number are dropped here and
 * sent in fields of their own.
 */
function asName({ title, firstName, lastName }: Name): PassengerName {
  return { title, firstName, middleName: '', lastName };
}

function asPassengerFee(fee: Fee, booking: Booking): PassengerFee {
  // A fee whose flight isn't found in the booking keeps its place in the list, with an empty
  // flight reference. Otherwise the reference ends in both stations run together, as in CGKDPS.
  const flight = findFlight(booking, fee.flight);
  return {
    feeNumber: fee.number,
    feeCode: fee.code,
    ssrCode: fee.service,
    flightReference: flight ? `${flightName(flight)} ${flight.from}${flight.to}` : '',
    note: fee.note,
    serviceCharges: fee.charges.map((charge) => asCharge(charge, booking.currency)),
  };
}

function asCharge(charge: Charge, currency: string): ServiceCharge {
  // The original amount stays beside the converted one, so foreignAmount is an addition and not a
  // replacement.
  return { ...charge, foreignAmount: convert(charge.amount, currency) };
}

function asSegment(booking: Booking, { flight, fare, charges }: SoldFlight, now: number): BookedSegment {
  // Services and seats store this same key, by which those of the other flights are filtered out
  // below.
  const key = segmentKey(flight);
  const bookingClass = findClass(fare)!;
  // Product CE decides two things further down: the cabin, C instead of Y, and the premium flag of
  // the legs.
  const { product } = bookingClass;
  // Fares are listed once for each type of passenger, not for each person: two ADT and one CHD
  // give two entries, in the order in which the types first appear. An infant adds none, as it
  // isn't a traveller of its own.
  const types = [...new Set(booking.travellers.map(({ type }) => type))];
  // An ssrNumber is the service's place among those that servicesLike returns, counted from 1. The
  // search compares objects by identity, so servicesLike has to return the booking's own objects;
  // with copies every number would be 0.
  return {
    actionStatusCode: booking.isFreeOfCharge ? 'HL' : 'HK',
    departureStation: flight.from,
    arrivalStation: flight.to,
    std: localText(flight.departure),
    sta: localText(flight.arrival),
    international: isInternational(flight.from, flight.to),
    segmentSellKey: key,
    flightDesignator: designator(flight),
    fares: [
      {
        fareSellKey: fareKey(flight, bookingClass),
        productClass: product,
        classOfService: fare,
        paxFares: types.map((paxType) => ({
          paxType,
          serviceCharges: charges[paxType].map((charge) => asCharge(charge, booking.currency)),
        })),
      },
    ],
    legs: legsOf(flight).map((leg) => asLeg(leg, product === 'CE')) as BookedSegment['legs'],
    paxSSRs: booking.services
      .filter((service) => service.flight === key)
      .map((service) => ({
        passengerNumber: service.traveller,
        ssrCode: service.code,
        ssrNumber: servicesLike(booking, service).indexOf(service) + 1,
        feeCode: feeCodeOf(service.code),
        ssrDetail: service.code,
        note: service.note,
      })),
    paxSeats: booking.seats
      .filter((seat) => seat.flight === key)
      .map(({ traveller, designator }) => ({ passengerNumber: traveller, unitDesignator: designator })),
    paxSegments: booking.travellers.map(({ number }) => asPaxSegment(booking, number, flight, now)),
    xrefFlightDesignator: null,
    cabinOfService: product === 'CE' ? 'C' : 'Y',
    changeReasonCode: '',
    channelType: 0,
    priorityCode: '',
    salesDate: instantText(booking.made),
    segmentType: '',
    state: 0,
    paxBags: [],
    paxScores: [],
    paxSeatPreferences: [],
    paxTickets: [],
  };
}

function asLeg(leg: Flight, isPremium: boolean): BookedLeg {
  // Just an A320 sold as premium gets the special code AB320KV. Other legs, premium or not, get AB
  // followed by the equipment type.
  const { equipment } = fleet[leg.aircraft];
  return {
    departureStation: leg.from,
    arrivalStation: leg.to,
    std: localText(leg.departure),
    sta: localText(leg.arrival),
    flightDesignator: designator(leg),
    legInfo: {
      equipmentType: equipment,
      prbcCode: isPremium && leg.aircraft === 'A320' ? 'AB320KV' : `AB${equipment}`,
      deptLTV: offset(leg.from),
      arrvLTV: offset(leg.to),
    },
  };
}

function asPaxSegment(booking: Booking, traveller: number, flight: Flight, now: number): PaxSegment {
  // Undefined until the traveller has checked in for this flight. The activity date then falls
  // back to the last change of the booking, and the boarding sequence to 0.
  const checkIn = findCheckIn(booking, traveller, flight);
  // The status is sent as its position in liftStatuses, so reordering that list would change the
  // meaning of the numbers.
  return {
    passengerNumber: traveller,
    liftStatus: liftStatuses.indexOf(liftOf(booking, traveller, flight, now)) as PaxSegment['liftStatus'],
    activityDate: instantText(checkIn?.at ?? booking.changed),
    boardingSequence: checkIn?.sequence ?? 0,
    baggageAllowanceWeight: allowanceOf(booking, traveller, flight),
  };
}

function designator({ number }: Flight): FlightDesignator {
  // The flight number goes out as text, apart from the carrier code.
  return { carrierCode: carrier, flightNumber: `${number}` };
}
