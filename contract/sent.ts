import type { OneOrMore } from './wire.ts';

/**
 * The fields that the airline leaves out of an answer if they are empty, each after the name of its record
 * ("answer" is the outermost). All others are always there: many lists are read by position.
 */
export const leftOutWhenEmpty = [
  // The record of a booking.
  'booking.journeys',
  'typeOfSale.promotionCode',
  'passengers.passengerTravelDocuments',
  'passengers.passengerAddresses',
  'passengers.passengerFees',
  'passengers.infant',
  'infant.names',
  'passengerFees.serviceCharges',
  'passengerFees.flightReference',
  'passengerFees.feeCode',
  'passengerFees.ssrCode',
  'segments.paxSSRs',
  'segments.paxSeats',
  // Its stations.
  'answer.journeyStationDetail',
  // Flights, on offer and booked.
  'schedules.journeys',
  'flightInfo.connecting',
  'segments.legs',
  'fares.paxFares',
  // What is sold with them.
  'availablePaxSsrList.paxFees',
  'answer.seatByGenders',
  'answer.extraBaggage',
  'answer.jznDiscount',
  'answer.rznDiscount',
  'answer.loungeDiscount',
  'answer.pbmDiscount',
  // A member's trips.
  'journeyHistories.segmentHistories',
  // The frequent-flyer programmes and the sports community.
  'answer.result',
  'answer.results',
  // Hotels and their rooms.
  'answer.images',
  'roomList.images',
  'roomList.smokingPreferences',
] as const;

/**
 * An answer as it arrives. The app's clients add the missing fields, so all other code gets them all. A list of
 * `OneOrMore`, such as the legs of a booked flight, is never missing.
 */
export type Sent<Answer, Record extends string = 'answer'> = Answer extends readonly unknown[]
  ? { [Index in keyof Answer]: Sent<Answer[Index], Record> }
  : Answer extends object
    ? {
        [Key in keyof Answer]:
          Sent<Answer[Key], Key & string> | IfLeftOut<`${Record}.${Key & string}`, Answer[Key]>;
      }
    : Answer;

type IfLeftOut<Field extends string, Content> =
  Content extends OneOrMore<unknown>
    ? never
    : Field extends (typeof leftOutWhenEmpty)[number]
      ? null | undefined
      : never;
