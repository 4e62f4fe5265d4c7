/*
 * Drives the booking services through a whole purchase, so that galleries and tests start from a
 * booking made the regular way. sell() has to come first: it opens the session, sells one flight
 * for each direction and names the passengers. After that, add(), total() and hold() work on the
 * session of the active credentials, not on a token passed in by the caller.
 */
import { inject, Injectable } from '@angular/core';
import type { AvailabilitySchedule } from 'contract/availability';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { BookingService } from '../../api/booking.service';
import { CommitService } from '../../api/commit.service';
import { dateAddDay, dateTostring } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import { CredentialsService } from '../../core/session/credentials.service';
import { getSimpleBundling } from '../../travel/fares/fare-packages';
import { fareKey, regularPackage } from '../../travel/fares/fares';
import type { ChosenFlight } from '../../travel/flights/flight-selection';
import type { TripSummaryHandover } from '../../travel/flights/trip-summary-handover';
import { emptySearch } from '../../travel/search/flight-search-request';

/**
 * The infant is left out, because the requests below state it separately and under different
 * names.
 */
const party = { Adult: 2, Child: 1, Elderly: 0 };

/** For the gallery and for tests: a family's trip to Bali, there with a stop and back without, at the local airline. */
@Injectable({ providedIn: 'root' })
export class SampleTrip {
  readonly #flights = inject(BookingService);
  readonly #addOns = inject(AddOnService);
  readonly #commit = inject(CommitService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);

  /** Sells the flights in a new booking session, and names the family. */
  async sell(): Promise<TripSummaryHandover> {
    // The session's id is the Signature that ties the search, the sale and the names to one
    // booking.
    const { sessionId: Signature } = await firstValueFrom(this.#flights.getSessionBooking());
    // Counted from the app's clock, so the trip stays ahead of it. With a clock at 1 March 2026,
    // day(60) is 30 April and day(67) is 7 May.
    const day = (ahead: number) => dateTostring(dateAddDay(clock.now(), ahead));
    const trip = { Departure: 'CGK', Arival: 'DPS', Date: day(60), ReturnDate: day(67) };
    // The empty search supplies the remaining fields and is spread first, so the party, dates and
    // Signature win over its defaults.
    const requestBooking = { ...emptySearch(), ...party, Infant: 1, ...trip, Signature };
    const { schedules } = await firstValueFrom(this.#flights.GetAvailabilityWithBundling(requestBooking));
    // The first schedule is the way there and the second the way back. This order is kept in the
    // journeys, the keys and the packages.
    const selectedFlight = [choose(schedules[0]!, 'Connecting'), choose(schedules[1]!, 'Direct')];
    const journeys = selectedFlight.map(({ journey }) => journey);
    const journeyKeys = journeys.map(({ journeySellKey }) => journeySellKey);
    // BookingInfo is a pair: the fare keys, then the journey keys. Each joins both directions with
    // a dot, in the same order, so that a fare stays matched to its journey.
    await firstValueFrom(
      this.#flights.SellFlights({
        ...party,
        Signature,
        IsMiles: false,
        IsPackage: false,
        DisplayCurrencyCode: 'IDR',
        BookingInfo: [
          journeys.map((journey) => fareKey(journey, regularPackage)).join('.'),
          journeyKeys.join('.'),
        ],
        BundlingSegments: null,
      }),
    );
    await this.#nameFamily(Signature, journeyKeys);
    // The same package is listed twice below because the trip summary looks packages up by the
    // index of the flight.
    const regular = getSimpleBundling().find(({ ssr }) => ssr === regularPackage)!;
    return { requestBooking, selectedFlight, selectedFlightPackage: [regular, regular] };
  }

  /** Sells services to the first passenger, on the first flight of the trip. */
  async add({ selectedFlight }: TripSummaryHandover, codes: readonly string[]): Promise<void> {
    // PassengerNumber counts from 0. Each code becomes an entry of its own for that passenger.
    const segment = {
      SegmentSellKey: selectedFlight[0]!.segment[0].segmentSellKey,
      IsPackage: false,
      isBundling: false,
      sellByOtherSsrs: codes.map((SsrCode) => ({ PassengerNumber: 0, SsrCode })),
    };
    const flags = { IsHxfrPromo: false, IsPackageInc: false, IsInsurance: false, IncAmount: 0 };
    await firstValueFrom(
      this.#addOns.sellByOtherSsr({ ...flags, Signature: this.#signature, ssrSegments: [segment] }),
    );
  }

  /** What the booking costs now. */
  async total(): Promise<number> {
    // Read from the booking's state at each call, so services added since the sale are included.
    const { bookingInfo } = await firstValueFrom(this.#bookings.getBookingFromState(this.#signature));
    return bookingInfo.booking.bookingSum.totalCost;
  }

  /** Answers with the booking's code. */
  async hold(): Promise<string> {
    // PaxCount is 3 for two adults and one child; the infant is stated in PaxInfant and not
    // counted in.
    const { bookingUpdateResponseData } = await firstValueFrom(
      this.#commit.holdBooking({
        ...{ PaxAdult: party.Adult, PaxChild: party.Child, PaxElderly: 0, PaxInfant: 1, PaxCount: 3 },
        DisplayCurrencyCode: 'IDR',
        IsBundling: false,
        IsMiles: false,
        Signature: this.#signature,
        JourneyKey: [],
        Source: 'BOOKING',
      }),
    );
    return bookingUpdateResponseData.success.recordLocator;
  }

  /**
   * Read anew at each use, so it follows a change of session.
   */
  get #signature(): string {
    return this.#credentials.activeCredentials?.navitaire_token ?? '';
  }

  /**
   * Adults and children get a title and travel documents, while the infant has neither title nor
   * TravelDocs but refers to an accompanying passenger by number, 0. The journey keys are sent
   * twice, joined by a dot for JourneySellKey and by a caret for SegmentSellKey.
   */
  #nameFamily(Signature: string, journeyKeys: string[]): Promise<unknown> {
    const named = (FirstName: string) => ({ FirstName, LastName: 'Lestari' });
    const seated = (Title: string, name: string) => ({ ...named(name), Title, TravelDocs: [] });
    return firstValueFrom(
      this.#addOns.addPassenger({
        ...party,
        Infant: 1,
        Trip: 'RoundTrip',
        Signature,
        AdultPassenger: [seated('MRS', 'Dewi'), seated('MR', 'Agus')],
        ChildPassenger: [seated('MSTR', 'Bayu')],
        ElderlyPassenger: [],
        InfantPassenger: [{ ...named('Sinta'), InfantWith: 0, TravelDocsInf: [] }],
        PaxContact: { ...named('Dewi'), Email: 'dewi@example.test', PhoneNo: '81234567890' },
        JourneySellKey: journeyKeys.join('.'),
        SegmentSellKey: journeyKeys.join('^'),
      }),
    );
  }
}

/**
 * Picks the first flight of the wanted type that has a price, then finds its journey by the sell
 * key they share. The schedule must offer such a flight: without one, reading the key throws. The
 * segments are repeated beside the journey because the handover wants both.
 */
function choose(flightJourney: AvailabilitySchedule, flightType: string): ChosenFlight {
  const flightInfo = flightJourney.info.flightInfo.find(
    (info) => info.flightType === flightType && info.price,
  )!;
  const journey = flightJourney.journeys.find((one) => one.journeySellKey === flightInfo.journeySellKey)!;
  return { flightJourney, flightInfo, journey, segment: journey.segments };
}
