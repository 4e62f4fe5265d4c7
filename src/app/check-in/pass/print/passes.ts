import type { CheckinPassengerRequest } from 'contract/check-in';
import type { BookedLeg, BookedSegment, Booking, PassengerName } from 'contract/reservation';
import { LiftStatusEnum } from '../../../core/constants/enums';
import { dateTostring } from '../../../core/dates/calendar';
import { clockTimeBefore } from '../../../core/dates/flight-times';
import { fullName } from '../../../shared/passenger-name';
import { isPremium } from '../../../travel/bookings/sold-as';
import { checkinName } from '../../checkin-name';
import type { UnsignedPass } from '../boarding-pass.service';
import { getSegmentItemPaxSSRs, type ServiceIcon, serviceIcons } from './pass-services';

/** The booking's data of one person on one leg. Seat, gate and barcode are loaded for each pass. */
export interface Pass {
  code: string;
  leg: BookedLeg;
  /** The key of the segment to which the leg belongs. */
  segmentSellKey: string;
  /** On an infant's pass too: the passenger who carries it. */
  passenger: PassengerName;
  infant?: PassengerName;
  isInfant: boolean;
  isCrestline: boolean;
  /** The passenger's. An infant's pass doesn't show it. */
  luggage: string;
  icons: ServiceIcon[];
  services: string[];
  sequenceLines: string[];
}

/** On international flights, a pass shows this many kilograms less than the booking. */
const keptBackAbroad = 10;
const boardingMinutes = 30;

/** Names the passes of one passenger for one journey. */
export interface PassAddress {
  /** The code of the booking. */
  code: string;
  /** The passenger's place in the booking. */
  paxidx: number;
  selectedJourneyIdx: number;
}

/** Returns a pass for each leg on which the passenger is checked in, each followed by the infant's. */
export function passesOf({ passengers, journeys }: Booking, address: PassAddress): Pass[] {
  const { code, paxidx, selectedJourneyIdx } = address;
  const passenger = passengers[paxidx];
  const journey = journeys[selectedJourneyIdx];
  const first = journey?.segments[0];
  if (!passenger || !first) return [];
  const { segments } = journey;

  const isTheirs = ({ passengerNumber }: { passengerNumber: number }) => passengerNumber === paxidx;
  const { names, infant, passengerFees: fees } = passenger;
  const weight = first.paxSegments[paxidx]?.baggageAllowanceWeight ?? 0;

  const passOf = (segmentSellKey: string, leg: BookedLeg): Pass => {
    // Empty for the second leg of a through flight.
    const leaving = segments.filter(({ departureStation }) => departureStation === leg.departureStation);
    return {
      code,
      leg,
      segmentSellKey,
      passenger: names[0]!,
      infant: infant?.names[0],
      isInfant: false,
      isCrestline: isPremium(journey),
      luggage: luggageText(weight, isInternationalTrip(first)),
      icons: serviceIcons(fees, leg),
      services: getSegmentItemPaxSSRs(leaving[0]?.paxSSRs.filter(isTheirs) ?? [], fees, leg.departureStation),
      sequenceLines: leaving
        .flatMap(({ paxSegments }) => paxSegments.filter(isTheirs))
        .map(({ boardingSequence }) => `${code} / Seq # ${boardingSequence}`),
    };
  };

  return segments
    .filter(({ paxSegments }) => paxSegments[paxidx]?.liftStatus === LiftStatusEnum.CHECKED_IN)
    .flatMap(({ segmentSellKey, legs }) => legs.map((leg) => passOf(segmentSellKey, leg)))
    .flatMap((pass) => (pass.infant ? [pass, { ...pass, isInfant: true }] : [pass]));
}

/** Dili has the allowance of a domestic flight. */
function isInternationalTrip({ international, departureStation, arrivalStation }: BookedSegment): boolean {
  return international && ![departureStation, arrivalStation].includes('DIL');
}

function luggageText(weight: number, isInternational: boolean): string {
  if (!isInternational) return `Regular / ${weight}Kg`;
  return weight > keptBackAbroad ? `Regular / ${weight - keptBackAbroad}Kg` : '-';
}

/** An infant has no title. */
export function holderOf({ passenger, infant, isInfant }: Pass): string {
  return isInfant && infant ? fullName(infant) : `${passenger.title} ${fullName(passenger)}`;
}

export function getBoardingTime2({ std }: BookedLeg): string {
  return clockTimeBefore(std, boardingMinutes);
}

/** The request for the seat: checking in again changes nothing, and returns it. */
export function seatRequest(pass: Pass): Omit<CheckinPassengerRequest, 'Signature'> {
  const { passenger, segmentSellKey, code } = pass;
  return { Name: checkinName(passenger), segmentSellKey, RecordLocator: code };
}

export function barcodeRequest(pass: Pass): UnsignedPass {
  const { code, passenger, infant, isInfant, leg } = pass;
  return {
    RecordLocator: code,
    Name: checkinName(passenger),
    ...(isInfant && infant && { NameInfant: checkinName(infant), PrintInfant: true }),
    segmentSellKey: legKey(leg),
    Height: 10,
    Width: 100,
  };
}

function legKey({ flightDesignator, departureStation, std, arrivalStation, sta }: BookedLeg): string {
  const { carrierCode, flightNumber } = flightDesignator;
  const [leaves, arrives] = [std, sta].map((time) => dateTostring(time, 'MM/DD/YYYY HH:mm'));
  return `${carrierCode}~ ${flightNumber}~ ~~${departureStation}~${leaves}~${arrivalStation}~${arrives}`;
}

export interface StationNames {
  city: string;
  airport: string;
}

/** Splits a station's description, such as "Jakarta (Soekarno-Hatta)". */
export function stationNames(description = ''): StationNames {
  const [city = '', airport = ''] = description.split(/ \(|\)/);
  return { city, airport };
}
