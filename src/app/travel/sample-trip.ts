/*
 * Takes the booking services through a purchase, so that a page or a test can start from a real
 * booking session. Both kinds of sale go the same way: a search opens the session and returns
 * offers, one is chosen for each direction, then the journeys are sold and the passengers added.
 * The session's signature ties the calls together. The search puts it into the request that the
 * sale uses; adding services, reading the total and holding take it from the credentials service
 * instead. They therefore need a sale before them, and act on whichever session the credentials
 * name at that moment.
 */
import { inject, Injectable } from '@angular/core';
import type { AvailabilitySchedule, AvailableJourney } from 'contract/availability';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../api/add-on.service';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { BookingService } from '../api/booking.service';
import { CommitService } from '../api/commit.service';
import { type CabinCode, TypeCabin } from '../core/constants/type-cabin';
import { dayFromNow } from '../core/dates/calendar';
import { CredentialsService } from '../core/session/credentials.service';
import { getSimpleBundling } from './fares/fare-packages';
import { fareKey, regularPackage } from './fares/fares';
import type { ChosenFlight } from './flights/flight-selection';
import type { TripSummaryHandover } from './flights/trip-summary-handover';
import { servicesSale } from './payment/services-sale';
import { sampleContact, sampleInfant, samplePassenger, sampleSale } from '../api/sample-requests';
import { emptySearch, type FlightSearchRequest, type RequestType } from './search/flight-search-request';
import type { SeatSegment } from './seats/seat-segment';

/** One flight without a stop. */
export interface SampleFlight {
  planeType?: string;
  cabin?: CabinCode;
  RequestType?: RequestType;
}

/** By default to Bali, there with a stop and back without. One entry in `flights` makes it a one-way trip. */
export interface SampleRoute {
  from?: string;
  to?: string;
  flights?: readonly ('Direct' | 'Connecting')[];
}

const party = { Adult: 2, Child: 1, Elderly: 0 };
/**
 * Three, without the infant, who gets no seat. `Elderly` isn't in the sum either, and the
 * passengers that `#book` names are fixed, so a change of the party must be made in all these
 * places.
 */
const seatCount = party.Adult + party.Child;

/** For the gallery and for tests: a family of three with an infant, booked at the local airline. */
@Injectable({ providedIn: 'root' })
export class SampleTrip {
  readonly #flights = inject(BookingService);
  readonly #addOns = inject(AddOnService);
  readonly #commit = inject(CommitService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);

  /** Sells a trip in a new booking session. */
  async sell({
    from = 'CGK',
    to = 'DPS',
    flights = ['Connecting', 'Direct'],
  }: SampleRoute = {}): Promise<TripSummaryHandover> {
    // Two entries in `flights` ask for a return a week later, on days 60 and 67 from now. A single
    // one sets no return date.
    const { requestBooking, schedules } = await this.#search({
      Departure: from,
      Arival: to,
      Date: dayFromNow(60),
      ...(flights.length > 1 ? { ReturnDate: dayFromNow(67) } : { Trip: 'OneWay' }),
    });
    // Schedules are matched to `flights` by position: by default, the first must offer a
    // connecting flight and the second a direct one.
    const selectedFlight = flights.map((flightType, index) => choose(schedules[index]!, flightType));
    const journeys = selectedFlight.map(({ journey }) => journey);
    await this.#book(
      requestBooking,
      journeys,
      journeys.map((journey) => fareKey(journey, regularPackage)),
    );
    const regular = getSimpleBundling().find(({ ssr }) => ssr === regularPackage)!;
    return { requestBooking, selectedFlight, selectedFlightPackage: flights.map(() => regular) };
  }

  /** Sells one flight in a new booking session. Resolves to its record for the seat pages. */
  async sellFlight({
    planeType = '320',
    cabin = 'NR',
    RequestType = 'Swivo',
  }: SampleFlight = {}): Promise<SeatSegment> {
    // The plane type also decides the route, since the offer below must be flown by exactly that
    // type.
    const Arival = planeType === 'ATR' ? 'TKG' : 'DPS';
    const { requestBooking, schedules } = await this.#search({
      Arival,
      Date: dayFromNow(14),
      Trip: 'OneWay',
    });
    // Keeps journeys of a single segment, flown by the wanted type, with a fare of the cabin that
    // has room for the whole party: with two seats left, a fare is passed over. The first match
    // wins, and `offer` is undefined if there is none.
    const [offer] = schedules[0]!.journeys.flatMap((journey) => {
      const [{ fares, legs }, ...more] = journey.segments;
      const fare = fares.find(
        ({ productClass, seatLeft }) => productClass === cabin && seatLeft >= seatCount,
      );
      return fare && !more.length && legs[0]!.equipmentType === planeType ? [{ journey, fare }] : [];
    });
    if (!offer)
      throw new Error(`No ${planeType} has three seats of class ${cabin} on ${requestBooking.Date}.`);
    await this.#book(requestBooking, [offer.journey], [offer.fare.fareSellKey]);

    // Read back after the sale, because the passenger numbers come from the booking and not from
    // the search.
    const { journeys, passengers, recordLocator } = await this.#booking();
    const { departureStation, arrivalStation, std, sta, segmentSellKey } = journeys[0]!.segments[0]!;
    // Cabin and request type are laid over the request only here. The search went out without
    // them, so they affect the seat pages, not the offers found.
    return {
      departure: departureStation,
      arrival: arrivalStation,
      std,
      sta,
      segmentSellKey,
      planeType,
      recordLocator,
      requestBook: { ...requestBooking, ProductClass: cabin, Class: TypeCabin[cabin], RequestType },
      passenggers: passengers.map(({ passengerNumber, names }) => ({
        passenggerNumber: passengerNumber,
        firstName: names[0]!.firstName,
        lastName: names[0]!.lastName,
      })),
    };
  }

  /** Sells services to the first passenger, on the first flight of the trip. */
  async add({ selectedFlight }: TripSummaryHandover, codes: readonly string[]): Promise<void> {
    // On a connecting flight this covers the first segment alone. Each code becomes an entry of
    // its own for passenger 0, all sent in one sale.
    const segment = {
      SegmentSellKey: selectedFlight[0]!.segment[0].segmentSellKey,
      IsPackage: false,
      isBundling: false,
      sellByOtherSsrs: codes.map((SsrCode) => ({ PassengerNumber: 0, SsrCode })),
    };
    const sale = servicesSale(this.#credentials.signature, this.#credentials.activeCredentials, [segment]);
    await firstValueFrom(this.#addOns.sellByOtherSsr(sale));
  }

  /** What the booking costs now. */
  async total(): Promise<number> {
    return (await this.#booking()).bookingSum.totalCost;
  }

  /** Holds the booking. Resolves to its code. */
  async hold(): Promise<string> {
    // `PaxCount` is 3 although four travel: the infant is counted in `PaxInfant` only.
    const { bookingUpdateResponseData } = await firstValueFrom(
      this.#commit.holdBooking({
        PaxAdult: party.Adult,
        PaxChild: party.Child,
        PaxElderly: party.Elderly,
        PaxInfant: 1,
        PaxCount: seatCount,
        ...{ CorpInfo: null, CorpTripPlan: null, HxfrPromoCode: null, PromoCode: null, BcLastName: null },
        ...{ IsBundling: false, IsMiles: false, UseTrailMiles: false, isEzyIns: false, IsReferal: '' },
        ...{ Redeem: null, RecordLocator: null, JourneyKey: [], JourneyBundling: [] },
        CustomerNumber: 'null',
        DisplayCurrencyCode: 'IDR',
        Signature: this.#credentials.signature,
        Source: 'BOOKING',
      }),
    );
    return bookingUpdateResponseData.success.recordLocator;
  }

  /**
   * Found by the session's signature, so it works before the booking is held. Nothing is cached: a
   * total read after `add` is asked for anew.
   */
  async #booking() {
    return (await firstValueFrom(this.#bookings.getBookingFromState(this.#credentials.signature))).bookingInfo
      .booking;
  }

  async #search(trip: Partial<FlightSearchRequest>) {
    const { sessionId: Signature } = await firstValueFrom(this.#flights.getSessionBooking());
    // Later spreads win: a trip may replace the departure, as `sell` does, but never the signature
    // of the session just opened.
    const requestBooking = { ...emptySearch(), ...party, Infant: 1, Departure: 'CGK', ...trip, Signature };
    const { schedules } = await firstValueFrom(this.#flights.GetAvailabilityWithBundling(requestBooking));
    return { requestBooking, schedules };
  }

  /** Sells the journeys at these fares, and adds the family as passengers. */
  async #book(
    { Signature }: FlightSearchRequest,
    journeys: AvailableJourney[],
    fareKeys: string[],
  ): Promise<void> {
    const journeyKeys = journeys.map(({ journeySellKey }) => journeySellKey);
    // Pairs each fare with the journey at the same index, fare first, so both lists must keep the
    // same order.
    const sold = journeyKeys.map((key, index) => [fareKeys[index]!, key] as const);
    // Awaited before the passengers are sent, as they join the booking that this sale puts into
    // the session.
    await firstValueFrom(this.#flights.SellFlights(sampleSale({ ...party, Signature }, sold)));
    await firstValueFrom(
      this.#addOns.addPassenger({
        ...party,
        Infant: 1,
        Trip: journeys.length > 1 ? 'RoundTrip' : 'OneWay',
        Signature,
        AdultPassenger: [samplePassenger('MRS', 'Sari'), samplePassenger('MR', 'Budi', 'Santoso')],
        ChildPassenger: [samplePassenger('MSTR', 'Bayu')],
        ElderlyPassenger: [],
        InfantPassenger: [sampleInfant],
        PaxContact: sampleContact,
        JourneySellKey: journeyKeys.join('.'),
        SegmentSellKey: journeyKeys.join('^'),
        HashCode: sampleContact.Email,
        isSpam: false,
      }),
    );
  }
}

/**
 * Picks the first flight of the wanted type that has a price, then looks up its journey by the
 * sell key. If the schedule has no such flight, reading the key throws, and the sale stops before
 * anything is sold.
 */
function choose(flightJourney: AvailabilitySchedule, flightType: string): ChosenFlight {
  const flightInfo = flightJourney.info.flightInfo.find(
    (info) => info.flightType === flightType && info.price,
  )!;
  const journey = flightJourney.journeys.find((one) => one.journeySellKey === flightInfo.journeySellKey)!;
  return { flightJourney, flightInfo, journey, segment: journey.segments };
}
