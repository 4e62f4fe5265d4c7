/*
 * Builds availability answers from small parts: fares go into journeys, and journeys into a
 * schedule. The dates and times are fixed, so tests vary the fares, the flight numbers and the
 * count of segments. `schedule` also derives the flight summaries from the journeys it is given,
 * which keeps their keys, classes and flight numbers in agreement.
 */
import type {
  AvailabilitySchedule,
  AvailableFare,
  AvailableJourney,
  AvailableSegment,
  FlightInfo,
  PaxFare,
} from 'contract/availability';

/** A fare with the price of one traveller: `fare('W', 500_000)`. */
export function fare(
  classOfService: string,
  price: number,
  {
    discount = 0,
    ...values
  }: Partial<Pick<AvailableFare, 'productClass' | 'bundlingCode' | 'seatLeft'>> & { discount?: number } = {},
): AvailableFare {
  // The discount lowers `totalAmount` alone: a price of 500,000 with a discount of 50,000 gives
  // 450,000 there, while `totalFixAMount` stays at 500,000 and the miles at 5,000.
  const paxFare = (paxType: PaxFare['paxType']): PaxFare => ({
    paxType,
    totalFixAMount: price,
    totalAmount: price - discount,
    discountAmount: discount,
    mileageAmount: price / 100,
    accrualAmount: 0,
    accrualTrailMilesAmount: 0,
    totalForeignAmount: price,
  });
  // `values` comes last so that it overrides the defaults. The discount was taken out of it
  // before, as it belongs to the traveller's price and not to the fare.
  return {
    fareSellKey: classOfService,
    productClass: 'NR',
    bundlingCode: '',
    classOfService,
    seatLeft: 9,
    paxFares: [paxFare('ADT'), paxFare('SRC')],
    ...values,
  };
}

/** A journey from Jakarta to Denpasar that leaves at 10:00 and flies two hours, one segment for each list of fares. */
export function journey(number: number, ...segments: AvailableFare[][]): AvailableJourney {
  // `journey(100, a, b)` has the segment keys `ZV100~2026-03-01~~CGK~1000` and
  // `ZV101~2026-03-01~~SUB~1000`. The journey's key joins them with `^`.
  const keyOf = (index: number) => `ZV${number + index}~2026-03-01~~${index ? 'SUB' : 'CGK'}~1000`;
  // One list of fares gives CGK to DPS, two give CGK to SUB and SUB to DPS. Segments share the
  // same times, so a connection can't be told from the clock.
  return {
    journeySellKey: segments.map((_, index) => keyOf(index)).join('^'),
    totalTimeDuration: '02h 00m',
    totalMileageAmount: 0,
    totalTrailMilesAmount: 0,
    fba: 20,
    totalAmountWithTax: 0,
    segments: segments.map((fares, index): AvailableSegment => ({
      segmentSellKey: keyOf(index),
      flightNumber: `ZV${number + index}`,
      std: '2026-03-01T10:00:00',
      sta: '2026-03-01T13:00:00',
      fares,
      legs: [
        {
          carrierCode: 'ZV',
          flightNumber: `${number + index}`,
          equipmentType: '320',
          departureStation: index ? 'SUB' : 'CGK',
          arrivalStation: index === segments.length - 1 ? 'DPS' : 'SUB',
          std: '2026-03-01T10:00:00',
          sta: '2026-03-01T13:00:00',
          deptLTV: 420,
          arrvLTV: 480,
        },
      ],
    })) as AvailableJourney['segments'],
  };
}

/** One direction with these journeys. */
export function schedule(...journeys: AvailableJourney[]): AvailabilitySchedule {
  const cities = { cityOrigin: 'Jakarta', cityDestination: 'Denpasar' };
  return {
    departureStation: 'CGK',
    arrivalStation: 'DPS',
    departureDate: '2026-03-01T00:00:00',
    finalPriceForeignTax: 0,
    ...cities,
    info: { ...cities, date: '2026-03-01', flightInfo: journeys.map(infoOf) },
    journeys,
  };
}

/**
 * Needs at least one segment, since the fare classes are those of the first. Two segments give
 * "ZV100 / ZV101" and the type "Connecting"; one leaves `connecting` empty.
 */
function infoOf({ journeySellKey, segments }: AvailableJourney): FlightInfo {
  return {
    journeySellKey,
    fareSellKey: '',
    fareClasses: segments[0].fares.map(({ classOfService }) => classOfService),
    flightNumber: segments.map(({ flightNumber }) => flightNumber).join(' / '),
    flightType: segments.length > 1 ? 'Connecting' : 'Direct',
    aircraftType: 'A320',
    std: '2026-03-01T10:00:00',
    sta: '2026-03-01T13:00:00',
    deptLTV: 420,
    arrvLTV: 480,
    hourOrigin: '10:00',
    hourDestination: '13:00',
    connecting:
      segments.length > 1
        ? segments.map(({ flightNumber }) => ({ flightNumber, departureStation: '', arrivalStation: '' }))
        : [],
    price: 0,
    priceWithTax: 0,
    discountAmount: 0,
    mileageSessionId: 'miles-1',
    totalAccrual: 0,
    totalTrailMilesAccrual: 0,
  };
}
