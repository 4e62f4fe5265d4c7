/*
 * Builds a complete `AddOnTrip` from a sample booking and hands it to a flow through the page
 * state. `trip` sells the booking, adds any extras, then reads the record back and loads menus and
 * offers for each journey. Its result is what `handOver` expects, so `trip` has to be awaited
 * first. `handOver` narrows the journeys, lets the flow make its keys from them, and stores those
 * together with the label for held extras.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { buildSeat, buildSsr } from '../../../travel/add-ons/build-segments';
import { offerRequest } from '../../../travel/add-ons/offers';
import { departureOf } from '../../../travel/bookings/booked-flights';
import { buildKey } from '../../../travel/bookings/booked-search';
import { type SampleRoute, SampleTrip } from '../../../travel/sample-trip';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { AddOnFlow } from './add-on-flow';
import { type AddOnTrip, heldLabel } from './add-on-trip';
import { HELD_LABEL } from './held-label.component';

/** The place in the trip for which a hub would open a flow. */
export interface SampleStart {
  /**
   * Counts within `trip.journeys`, from 0, which is also the default.
   */
  journeyIndex?: number;
  /**
   * If absent, the flow's `keys` receives undefined and no segment is singled out.
   */
  segmentIndex?: number;
  /** The flow leads on to the later journeys. */
  hasNext?: boolean;
}

/** For the gallery and for tests: the sample family's trip as a hub would know it. */
@Injectable({ providedIn: 'root' })
export class SampleAddOns {
  readonly #sample = inject(SampleTrip);
  readonly #addOns = inject(AddOnService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #pageState = inject(PageStateService);

  /** `held` is what the first passenger has already bought for the first flight. */
  async trip(route: SampleRoute = {}, held: readonly string[] = []): Promise<AddOnTrip> {
    const sold = await this.#sample.sell(route);
    // Has to finish before the booking is read, or the record would lack these extras. An empty
    // list skips the call.
    if (held.length) await this.#sample.add(sold, held);
    return this.#read(sold.requestBooking);
  }

  /** Writes the same hand-over as a hub that opens the flow. */
  handOver<Keys extends object>(
    flow: AddOnFlow<Keys>,
    trip: AddOnTrip,
    { journeyIndex = 0, segmentIndex, hasNext = true }: SampleStart = {},
  ): void {
    // The flow serves the first journey of its list, so the earlier ones are cut off. With three
    // journeys and `journeyIndex` 1, `hasNext` leaves the second and third; without it, `slice(1,
    // 2)` leaves the second alone.
    const journeys = trip.journeys.slice(journeyIndex, hasNext ? undefined : journeyIndex + 1);
    // The copy is shallow: `trip` keeps its full list, but the journeys in it are the same
    // objects, so what a flow writes into their segments shows up in `trip` too.
    const keys = flow.keys({ ...trip, journeys }, segmentIndex);
    // The flow's keys are spread last, so a `requestBooking` among them takes precedence.
    this.#pageState.replace(flow.handover, { requestBooking: trip.requestBooking, ...keys });
    // Depends on the booking's sums, not on the narrowed journeys. With a total of 500, a balance
    // of 500 gives the unpaid label, and a balance of 200 the booked one.
    this.#pageState.merge(HELD_LABEL, { heldLabel: heldLabel(trip) });
  }

  async #read(requestBooking: FlightSearchRequest): Promise<AddOnTrip> {
    const record = await firstValueFrom(this.#bookings.getBookingFromState(requestBooking.Signature));
    const { booking } = record.bookingInfo;
    // Asks for the menu of a journey's first segment only. An empty answer becomes null; a failed
    // request rejects the whole trip.
    const menu = async (product: 'DEX' | 'SOUVRA', journeyIndex: number) => {
      const { flightDesignator, std, departureStation, arrivalStation } =
        booking.journeys[journeyIndex]!.segments[0]!;
      const flight = { flightDate: std, departure: departureStation, arrival: arrivalStation };
      const query = { ...flight, flightNo: flightDesignator.flightNumber, product };
      return (await firstValueFrom(this.#addOns.getDiningExperienceMenu(query)))[0] ?? null;
    };
    // Journeys load side by side, yet `Promise.all` keeps their order, so `index` still matches
    // the place in the list. One failure rejects them all.
    const journeys = await Promise.all(
      buildKey(booking).map(async (key, index) => {
        // Within a journey the order matters: the menu goes into the segments, and the segments
        // into the request for offers.
        const diningMenu = await menu('DEX', index);
        const segments = buildSsr(booking, index, diningMenu);
        return {
          index,
          key,
          classFlight: 'Regular',
          bundle: null,
          segments,
          seatSegments: buildSeat(booking, index, { requestBook: requestBooking }),
          offer: await firstValueFrom(this.#addOns.ssrAvailability(offerRequest(requestBooking, segments))),
          diningMenu,
          leaves: departureOf(booking.journeys[index]!.segments[0]!),
        };
      }),
    );
    // Only the first journey's two menus feed `takeOutMeals`; a null menu adds no codes. The
    // booking must have at least one journey.
    const souvraMenu = await menu('SOUVRA', 0);
    return {
      booking: record,
      requestBooking,
      journeys,
      isFromMyBooking: false,
      takeOutMeals: [souvraMenu, journeys[0]!.diningMenu]
        .flatMap((one) => one?.subCategories ?? [])
        .flatMap(({ menuItems }) => menuItems.map(({ ssrCode }) => ssrCode)),
      souvraMenu,
      insurance: { products: [], chosen: [], allowToInsurance: true },
    };
  }
}
