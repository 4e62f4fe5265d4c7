import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, type ParamMap, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { Booking } from 'contract/reservation';
import type { RouteStation } from 'contract/routes';
import { delay, filter, map, type Observable, of, type Subscription, switchMap, tap } from 'rxjs';
import { nullOnFailure } from '../../api/failures';
import { RouteService } from '../../api/route.service';
import { TripService } from '../../api/trip.service';
import { Logger } from '../../core/log/logger';
import { meant } from '../../core/meant';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectEntryState } from '../../core/routing/entry-state';
import { isFromOutsidePage } from '../../core/routing/stays-while';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { Visit } from '../../core/visit';
import { whenPassed } from '../../shared/countdown/when-passed';
import { addedBooking } from '../../travel/bookings/added-booking';
import { obstacleTo } from '../../travel/bookings/allowance';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { injectLoadFailure } from '../../travel/bookings/load-failure';
import { isPaid, isPayable } from '../../travel/bookings/made-booking';
import { purchasesOf } from '../../travel/bookings/recent-purchases';
import { noteBooking } from '../../travel/bookings/stored-booking';
import { tripLists } from '../../travel/bookings/trip-lists';
import { RESCHEDULE_START } from '../../travel/flights/reschedule-state';
import { BookingArrival } from './booking-arrival';
import { rescheduleStart } from './handovers';
import { chosenWay, noteChosenWay } from './chosen-way';
import { isHotelOrder, type Itinerary, itineraryOf } from './itinerary';

const log = new Logger('PublicItineraryComponent');

/** The payment step that the traveller comes from, and its booking. */
const PAID_THROUGH = new Handover<{ fromPage: string; recordLocator?: string }>(['fromPage']);

/** Milliseconds after which a booking on the screen counts as seen. */
const aGlance = 1000;

/** Milliseconds before a sheet may open by itself over the booking. */
const timeToRead = 5000;

/** A link in a mail may open the page before there is a session. These paths need none. */
const wholeBooking = { paths: 'b2c', beside: ['stations', 'ticket', 'miles'] } as const;

/** Whether the names of the stations from before still fit a trip, which may have been moved. */
function hasSameFlights({ journeys }: Booking, before: Booking): boolean {
  return journeys.every(
    ({ journeySellKey }, place) => journeySellKey === before.journeys[place]?.journeySellKey,
  );
}

/** Loads the booking that the address names, and does what follows from opening it. */
@Injectable()
export class ItineraryStore {
  readonly #lookup = inject(BookingLookup);
  readonly #routes = inject(RouteService);
  readonly #trips = inject(TripService);
  readonly #arrival = inject(BookingArrival);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #entry = injectEntryState<{ fromPage: string }>();
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #underCover = injectUnderCover();
  readonly #handleError = injectLoadFailure();

  readonly #state = signal<{ isLoading?: true; itinerary?: Itinerary; failure?: unknown }>({});
  /** Begins with each load, so that an answer for one code can't appear on the page of the next. */
  readonly #load = new Visit();
  /** Aborted when the traveller begins something else, so that no redirect or question follows them. */
  #stay = new AbortController();
  #askedBy?: string;
  #asking?: Subscription;
  #isStillTrue = false;
  /** The payment step by which this visit began. */
  #paidThrough?: string;
  /** Whether the traveller returns from a page that can't have changed the booking. */
  isAsLeft = false;
  /**
   * Whether the traveller comes from a payment, and can't have read its result yet. A "back" that was meant
   * for the payment would skip the new booking, and the traveller might book again.
   */
  isNews = false;

  readonly itinerary = computed(() => this.#state().itinerary);
  readonly isLoading = computed(() => !!this.#state().isLoading);
  readonly failure = computed(() => this.#state().failure);
  readonly #payBy = computed(() => {
    const booking = this.itinerary()?.booking;
    return booking?.bookingHold && isPayable(booking)
      ? Date.parse(booking.bookingHold.holdDateTime)
      : undefined;
  });
  /** The traveller has chosen to pay into the bank's virtual account. */
  readonly isBCAVA = signal(false);
  pnr = '';
  lastname = '';
  /** Has the stations' names for the page with a flight's details. */
  allFlightRoute: RouteStation[] = [];

  constructor() {
    const router = inject(Router);
    router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        // The way to this page may end with another navigation to its own address.
        filter(({ url }) => url !== router.url),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        if (!this.isNews || !isFromOutsidePage(router.currentNavigation())) this.#stay.abort();
      });
    // Only the airline knows whether it was paid in time.
    whenPassed(this.#payBy, () => this.askAgain());
    // A forced sign-out during a payment leads here, perhaps after the page has sent its request as the
    // former member. That was refused, or its answer is dropped, so the page loads again.
    effect(() => {
      const isForNobody = this.#member() !== this.#askedBy && !untracked(this.itinerary);
      if (isForNobody && !this.#stay.signal.aborted) untracked(() => this.buildItin());
    });
  }

  /** Loads the booking at each entry, since it may have been paid or changed on pages over this one. */
  enter(query: ParamMap): void {
    const pnr = meant.bookingCode(query.get('pnr') ?? '');
    const isSameBooking = pnr === this.pnr;
    this.isAsLeft = this.#isStillTrue && isSameBooking;
    this.#isStillTrue = false;
    if (this.isAsLeft) {
      const { booking } = this.itinerary() ?? {};
      // Somebody may have paid it.
      if (booking && isPayable(booking)) this.askAgain();
      return;
    }

    this.pnr = pnr;
    this.lastname = query.get('lastname') ?? '';
    const { fromPage, recordLocator = pnr } = this.#pageState.read(PAID_THROUGH) ?? {};
    const step = recordLocator === pnr ? fromPage : undefined;
    if (step) this.#entry.note({ fromPage: step });
    if (step || !isSameBooking) this.#paidThrough = this.#entry.read().fromPage;
    this.isNews = !!step;
    // The health documents of the trip that was just booked must not get into the next one.
    HealthDocStore.deleteAll();
    this.buildItin();
  }

  /** Call it before opening a page that changes nothing. On return, a paid booking isn't loaded again. */
  keepForReturn(): void {
    this.#isStillTrue = true;
  }

  /** Call it when the traveller begins an action, so that no sheet opens over it by itself. */
  askNothing(): void {
    this.#stay.abort();
  }

  buildItin(): void {
    this.#load.begin();
    this.#askedBy = this.#member();
    this.#pageState.clear(RESCHEDULE_START);
    this.#stay = new AbortController();
    this.#state.set(this.pnr ? { isLoading: true } : {});
    if (!this.pnr) return;

    this.#follow(this.#routes.getOriginRoute(), (stations) => (this.allFlightRoute = stations));
    const growsOld = () => setTimeout(() => (this.isNews = false), aGlance);
    this.#follow(
      this.#read('reading').pipe(tap({ next: growsOld, error: growsOld })),
      (itinerary) => this.#show(itinerary),
      (failure) => {
        log.debug('Could not load Itinerary information: ', failure);
        this.#state.set({ failure });
        this.#handleError(failure);
      },
    );
  }

  /** Checks whether the booking was paid. It stays visible meanwhile. */
  askAgain(): void {
    // An earlier answer may be from before the payment.
    this.#asking?.unsubscribe();
    const reading = { session: 'reading', paths: 'b2c' } as const;
    // First only the booking: if another call failed, a paid one would stay "unpaid".
    const asking = this.#lookup.find(this.pnr, reading).pipe(
      switchMap((answer) => {
        if (hasSameFlights(answer.booking, this.itinerary()!.booking)) return of(answer);
        const named = this.#lookup.find(this.pnr, { ...reading, beside: ['stations'] });
        return named.pipe(filter(({ stations }) => !!stations));
      }),
    );
    this.#asking = this.#follow(asking, (answer) => {
      this.#state.set({ itinerary: itineraryOf({ ...this.itinerary()!, ...answer }) });
      noteBooking(answer.booking);
    });
  }

  /** Reads the booking in a new session, in which the next pages can change it. */
  inSession(): Observable<Itinerary> {
    return this.#read('fresh');
  }

  /**
   * Opens the list of bookings. Adds this one if it isn't there, as after a link from elsewhere, but not a
   * member's upcoming flights: the airline lists these, and stored ones would appear among the past trips.
   */
  async goToMMBpage(): Promise<void> {
    const { record, stations = null } = this.itinerary() ?? {};
    const entry = record && addedBooking(record, stations);
    const isMember = this.#credentials.isAuthenticated();
    if (entry) {
      const listed = isMember
        ? await this.#underCover(this.#trips.getFlightActivities().pipe(nullOnFailure()))
        : [];
      if (!listed?.some(({ recordLocator }) => recordLocator === entry.recordLocator))
        purchasesOf(this.#credentials).keep(entry);
    }
    void this.#navigation.navigateRoot(tripLists[isMember ? 'member' : 'guest'].upcoming);
  }

  #member(): string | undefined {
    return this.#credentials.credentials?.user_id;
  }

  #read(session: 'reading' | 'fresh'): Observable<Itinerary> {
    return this.#lookup.find(this.pnr, { ...wholeBooking, session }).pipe(map(itineraryOf));
  }

  #show(itinerary: Itinerary): void {
    const { booking, stations } = itinerary;
    // A hotel order has a page of its own, to which `announce` leads.
    if (!isHotelOrder(booking)) this.#state.set({ itinerary });
    noteBooking(booking);
    // The traveller still needs the account's number when they open the app again.
    if (this.#paidThrough) noteChosenWay(booking, this.#paidThrough);
    this.isBCAVA.set((this.#paidThrough ?? chosenWay(booking)) === 'BCAVA');
    const { signal } = this.#stay;
    if (signal.aborted) return;

    void this.#arrival.announce(itinerary).then((isShown) => {
      if (!isShown) this.#state.set({ failure: 'The hotel page is missing' });
    });
    if (booking.journeys.length === 0) return;
    if (!stations) {
      void this.#overlays.failure('Something went wrong. Please try again later.');
      return void this.goToMMBpage();
    }
    // Not over an unpaid booking: the traveller needs the amount and the account's number.
    if (isPaid(booking))
      this.#follow(
        this.#trips.getRate(this.pnr).pipe(
          filter((rating) => !rating),
          delay(timeToRead),
        ),
        () => void this.#showModalRating(itinerary, signal).catch((failure: unknown) => log.debug(failure)),
      );
    // Only if allowed: a step in the browser's history could open the change that is refused here.
    if (!obstacleTo('reschedule', itinerary))
      this.#pageState.replace(RESCHEDULE_START, rescheduleStart(itinerary));
  }

  async #showModalRating({ booking }: Itinerary, signal: AbortSignal): Promise<void> {
    await this.#overlays.alertsAnswered();
    await this.#sheets.open(
      import('../sheets/rating-app-modal.component').then((sheet) => sheet.RatingModal),
      { TypeModal: 'RATING_APP', pnr: this.pnr, email: booking.bookingContacts[0]?.emailAddress },
      { cssClass: 'fitted', backdropDismiss: false, signal },
    );
  }

  #follow<Answer>(
    call: Observable<Answer>,
    next: (answer: Answer) => void,
    error = (failure: unknown) => log.debug(failure),
  ): Subscription {
    return call.pipe(this.#load.whileItLasts()).subscribe({ next, error });
  }
}
