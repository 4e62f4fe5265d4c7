/**
 * What the airline leaves out of an answer where it is empty, each after the record in which it stands ("answer" is
 * the outermost). All else always arrives: many lists are read by position.
 */
export const leftOutWhenEmpty = [
  // One booking, whole.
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
  // Hotel rooms.
  'roomList.smokingPreferences',
] as const;

/** An answer as it arrives. The app's clients fill in what it is without, and all else reads the whole record. */
export type Sent<Answer, Record extends string = 'answer'> = Answer extends readonly unknown[]
  ? { [Index in keyof Answer]: Sent<Answer[Index], Record> }
  : Answer extends object
    ? { [Key in keyof Answer]: Sent<Answer[Key], Key & string> | IfLeftOut<`${Record}.${Key & string}`> }
    : Answer;

type IfLeftOut<Field extends string> = Field extends (typeof leftOutWhenEmpty)[number]
  ? null | undefined
  : never;
