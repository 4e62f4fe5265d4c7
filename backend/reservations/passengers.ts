import type {
  AddPassengerRequest,
  InfantPassengerInfo,
  PassengerInfo,
  TravelDocument as WireDocument,
} from '../../contract/passengers.ts';
import { findClass } from '../fares/booking-classes.ts';
import { type Charge, chargeTypes, isDiscount } from '../fares/charges.ts';
import { fareCharges } from '../fares/pricing.ts';
import { refuse } from '../frame/refusal.ts';
import { segmentKey } from '../network/timetable.ts';
import { type Booking, type TravelDocument, type Traveller, itineraryOf, nextNumber } from './booking.ts';
import { termsOf } from './journeys.ts';

const infantFee = 'INF';

/** Names the travellers of a booking and its contact. May be repeated: the last names count. */
export function addPassengers(booking: Booking, request: AddPassengerRequest): void {
  const lists = { ADT: request.AdultPassenger, CHD: request.ChildPassenger, SRC: request.ElderlyPassenger };
  const counts = { ADT: request.Adult, CHD: request.Child, SRC: request.Elderly };
  for (const type of ['ADT', 'CHD', 'SRC'] as const) {
    const sold = booking.travellers.filter((traveller) => traveller.type === type);
    if (lists[type].length !== counts[type] || sold.length !== counts[type])
      refuse(
        400,
        `The flights were sold for ${sold.length} passengers of type ${type}, not ${lists[type].length}.`,
      );
    for (const [index, info] of lists[type].entries()) fill(sold[index]!, info);
  }
  if (request.InfantPassenger.length !== request.Infant)
    refuse(400, `${request.Infant} infants need as many names.`);
  addInfants(booking, request.InfantPassenger);

  const { FirstName, LastName, Title, Email, PhoneNoCode, PhoneNo } = request.PaxContact;
  booking.contact = {
    title: Title ?? '',
    firstName: FirstName,
    lastName: LastName,
    email: Email,
    phone: `${PhoneNoCode ?? ''}${PhoneNo ?? ''}`,
  };
}

function fill(traveller: Traveller, info: PassengerInfo): void {
  if (!info.FirstName.trim() && !info.LastName.trim()) refuse(400, 'Please fill in every passenger name.');
  delete traveller.infant;
  Object.assign(traveller, {
    name: { title: info.Title ?? '', firstName: info.FirstName, lastName: info.LastName },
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
    issued: info.PassportIssuedDate ?? null,
    expires: info.PassportExpDate ?? null,
  };
}

/** Each infant sits on an adult's lap, and pays its own small fare on every flight. */
function addInfants(booking: Booking, infants: InfantPassengerInfo[]): void {
  const adults = booking.travellers.filter(({ type }) => type === 'ADT');
  const chosen = new Set(infants.map(({ InfantWith }) => InfantWith));
  for (const { InfantWith, FirstName, LastName, Sex, Dob } of infants) {
    const adult =
      InfantWith == null
        ? adults.find(({ infant }, index) => !infant && !chosen.has(index))
        : adults[InfantWith];
    if (!adult) refuse(400, 'Each infant must travel with an adult of the booking.');
    if (adult.infant) refuse(400, 'An adult can travel with one infant only.');
    const name = { title: Sex === 'F' ? 'MISS' : 'MSTR', firstName: FirstName, lastName: LastName };
    adult.infant = { name, dob: Dob || null };
  }
  chargeInfants(booking);
}

/** Writes the fees of all infants afresh. */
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

/** An infant's fare is a service of its adult: fares themselves belong to those who have a seat. */
function asFee(charge: Charge): Charge {
  if (charge.chargeType === chargeTypes.tax) return charge;
  const chargeType = isDiscount(charge) ? chargeTypes.discount : chargeTypes.service;
  return { chargeType, chargeCode: infantFee, amount: charge.amount };
}
