import { z } from 'zod';
import type {
  AddPassengerRequest,
  InfantPassengerInfo,
  PassengerInfo,
  PaxContact,
  TravelDocument as WireDocument,
} from '../../contract/passengers.ts';
import { findClass } from '../fares/booking-classes.ts';
import { type Charge, chargeTypes, isDiscount } from '../fares/charges.ts';
import { fareCharges } from '../fares/pricing.ts';
import { refuse } from '../frame/refusal.ts';
import { segmentKey } from '../network/timetable.ts';
import {
  type Booking,
  type TravelDocument,
  type Traveller,
  itineraryOf,
  keyOf,
  nextNumber,
} from './booking.ts';
import { termsOf } from './journeys.ts';

const infantFee = 'INF';

/** Names the travellers of a booking and its contact. May be repeated: the last names count. */
export function addPassengers(booking: Booking, request: AddPassengerRequest): void {
  checkJourneys(booking, request);
  const lists = { ADT: request.AdultPassenger, CHD: request.ChildPassenger, SRC: request.ElderlyPassenger };
  const counts = { ADT: request.Adult, CHD: request.Child, SRC: request.Elderly };
  for (const type of ['ADT', 'CHD', 'SRC'] as const) {
    const sold = booking.travellers.filter((traveller) => traveller.type === type);
    if (lists[type].length !== counts[type] || sold.length !== counts[type])
      refuse(
        400,
        `The flights were sold for ${sold.length} passengers of type ${type}, not ${lists[type].length}.`,
      );
    // Without a list of infants only the contact of a made booking changes: its travellers keep all they have.
    if (request.InfantPassenger) for (const [index, info] of lists[type].entries()) fill(sold[index]!, info);
  }
  booking.contact = contactOf(request.PaxContact);
  if (!request.InfantPassenger) return;
  if (request.InfantPassenger.length !== request.Infant)
    refuse(400, `${request.Infant} infants need as many names.`);
  addInfants(booking, request.InfantPassenger);
}

/** The fields by which a list of passengers identifies its journeys. */
export function sellKeys(journeyKeys: readonly string[]) {
  return {
    Trip: journeyKeys.length > 1 ? 'RoundTrip' : 'OneWay',
    JourneySellKey: journeyKeys.join('.'),
    SegmentSellKey: journeyKeys.join('^'),
  } as const;
}

function checkJourneys(booking: Booking, request: AddPassengerRequest): void {
  const sold = sellKeys(booking.journeys.map(keyOf));
  if (request.JourneySellKey !== sold.JourneySellKey || request.SegmentSellKey !== sold.SegmentSellKey)
    refuse(400, 'These are not the flights of your booking. Please search again.');
}

function contactOf(contact: PaxContact): Booking['contact'] {
  const { Email, PhoneNoCode, PhoneNo } = contact;
  if (!z.email().safeParse(Email).success) refuse(400, "Please give the contact's e-mail address.");
  if (!/^\+?\d{6,15}$/.test(PhoneNo ?? '')) refuse(400, "Please give the contact's phone number.");
  // The contact of a made booking is sent back with the country code already in its number.
  const phone = PhoneNo!.startsWith(PhoneNoCode ?? '') ? PhoneNo! : `${PhoneNoCode}${PhoneNo}`;
  return { ...nameOf(contact, 'the contact'), email: Email, phone };
}

/** Titles come as the traveller has read them, "Mrs.", and are kept as their code. */
function nameOf(
  { Title, FirstName, LastName }: Pick<PassengerInfo, 'Title' | 'FirstName' | 'LastName'>,
  whose: string,
): Traveller['name'] {
  if (!FirstName?.trim() || !LastName?.trim())
    refuse(400, `Please give the first and last name of ${whose}.`);
  return { title: (Title ?? '').replace('.', '').toUpperCase(), firstName: FirstName, lastName: LastName };
}

function fill(traveller: Traveller, info: PassengerInfo): void {
  delete traveller.infant;
  Object.assign(traveller, {
    name: nameOf(info, 'every passenger'),
    dob: info.Dob || null,
    nationality: info.Nationality ?? '',
    residence: info.ResidentCountry ?? '',
    address: info.FullAddress ?? '',
    customerNumber: info.CustomerNumber ?? '',
    documents: info.TravelDocs.filter(({ DocNumber }) => DocNumber).map((document) =>
      asDocument(document, info),
    ),
  } satisfies Partial<Traveller>);
}

function asDocument(document: WireDocument, info: PassengerInfo): TravelDocument {
  return {
    type: document.DocType ?? '',
    number: document.DocNumber ?? '',
    country: info.PassportIssuedByCode ?? '',
    nationality: info.PassportNationality ?? '',
    birthCountry: info.PassportBirthCountry ?? '',
    issued: info.PassportIssuedDate ?? null,
    expires: info.PassportExpDate ?? null,
  };
}

/** Each infant sits on an adult's lap, and pays its own small fare on every flight. */
function addInfants(booking: Booking, infants: InfantPassengerInfo[]): void {
  const adults = booking.travellers.filter(({ type }) => type === 'ADT');
  for (const { InfantWith, FirstName, LastName, Sex, Dob } of infants) {
    const name = nameOf({ Title: Sex === 'F' ? 'MISS' : 'MSTR', FirstName, LastName }, 'every infant');
    const adult = InfantWith == null ? undefined : adults[InfantWith];
    if (!adult) refuse(400, 'Each infant must travel with an adult of the booking.');
    if (adult.infant) refuse(400, 'An adult can travel with one infant only.');
    adult.infant = { name, dob: Dob || null };
  }
  chargeInfants(booking);
}

/** Recalculates the fees of all infants. */
export function chargeInfants(booking: Booking): void {
  booking.fees = booking.fees.filter(({ code }) => code !== infantFee);
  for (const { number } of booking.travellers.filter(({ infant }) => infant))
    for (const journey of booking.journeys)
      for (const { flight, fare } of journey.flights)
        booking.fees.push({
          number: nextNumber(booking.fees),
          traveller: number,
          flight: segmentKey(flight),
          code: infantFee,
          service: '',
          note: '',
          charges: fareCharges(flight, itineraryOf(journey), findClass(fare)!, 'INF', termsOf(booking)).map(
            asFee,
          ),
        });
}

/** Turns a charge of an infant's fare into a fee of the adult: only passengers with a seat have fares. */
function asFee(charge: Charge): Charge {
  if (charge.chargeType === chargeTypes.tax) return charge;
  const chargeType = isDiscount(charge) ? chargeTypes.discount : chargeTypes.service;
  return { chargeType, chargeCode: infantFee, amount: charge.amount };
}
