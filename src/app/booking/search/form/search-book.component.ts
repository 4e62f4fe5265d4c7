import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import peopleOutline from 'ionicons/svg/people-outline.svg' with { loader: 'text' };
import swapHorizontalOutline from 'ionicons/svg/swap-horizontal-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { dateTostring } from '../../../core/dates/calendar';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { I18nService } from '../../../core/texts/i18n.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { FlightSearchRequest, Trip } from '../../../travel/search/flight-search-request';
import { placeOf } from '../../../travel/search/place';
import { BudgetFieldComponent } from './budget-field.component';
import { MemberOptionsComponent } from './member-options.component';
import { PromoCodeComponent } from './promo-code.component';
import { BookingSheets } from '../sheets/booking-sheets.service';

const tripTypes: { trip: Trip; label: string }[] = [
  { trip: 'OneWay', label: 'page.book.label.oneway' },
  { trip: 'RoundTrip', label: 'page.book.label.roundtrip' },
];
const travellerTypes = ['Adult', 'Child', 'Infant'] as const;

/**
 * The search form. With `isDuo` it looks for flights within a budget: from one place to anywhere, there only.
 * Every choice makes a new search record, so a host that shows the form on a sheet can throw it away.
 */
@Component({
  selector: 'app-search-book',
  imports: [BudgetFieldComponent, IconComponent, MemberOptionsComponent, PromoCodeComponent, TranslatePipe],
  templateUrl: './search-book.component.html',
  styleUrls: ['./search-book.component.css', './option-line.css'],
})
export class SearchBookComponent implements OnInit {
  readonly #sheets = inject(BookingSheets);
  readonly #overlays = inject(Overlays);
  readonly #i18n = inject(I18nService);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);
  readonly #injector = inject(Injector);
  readonly #router = inject(Router);
  readonly #destroyed = inject(DestroyRef);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly promoCode = viewChild(PromoCodeComponent);

  readonly requestBooking = model.required<FlightSearchRequest>();
  readonly isDuo = input(false);
  /** The hand-over for the schedule page is ready. */
  readonly searched = output();

  protected readonly isMember = inject(CredentialsService).isAuthenticated();
  protected readonly tripTypes = tripTypes;
  protected readonly isLoading = signal(false);
  protected readonly isRouteFilled = computed(() => {
    const { Departure, Arival } = this.requestBooking();
    return !!Departure && (this.isDuo() || !!Arival);
  });
  protected readonly origin = computed(() => placeOf(this.requestBooking().DepartDesc).city);
  protected readonly destination = computed(() => placeOf(this.requestBooking().ArrDesc).city);
  protected readonly dates = computed(() => {
    const { Date, ReturnDate, Trip } = this.requestBooking();
    const departure = { label: 'crestline.common.departure', date: this.#write(Date) };
    if (this.isDuo() || Trip === 'OneWay') return [departure];
    return [departure, { label: 'page.book.label.flight_calendar_return', date: this.#write(ReturnDate) }];
  });
  protected readonly travellers = computed(() =>
    travellerTypes
      .map((type) => ({
        count: this.requestBooking()[type],
        label: `page.book.label.flight_passenger_${type.toLowerCase()}`,
      }))
      .filter(({ count }) => count > 0),
  );

  constructor() {
    addIcons({ airplaneOutline, chevronForwardOutline, peopleOutline, swapHorizontalOutline });
  }

  ngOnInit(): void {
    if (this.requestBooking().isFromChatbot && this.isRouteFilled()) void this.searchFlight();
  }

  protected change(changes: Partial<FlightSearchRequest>): void {
    this.requestBooking.update((search) => ({ ...search, ...changes }));
  }

  protected selectJourneyType(Trip: Trip): void {
    // The pilgrimage is a round trip.
    this.change(Trip === 'OneWay' ? { Trip, FlightPurpose: 'Traveling' } : { Trip });
  }

  protected openGroupBooking(): void {
    void this.#browser.open(this.#config.webPages.groupBooking);
  }

  protected async showOrigin(): Promise<void> {
    const station = await this.#sheets.station();
    if (station)
      this.change({ Departure: station.code, DepartDesc: station.name, Arival: null, ArrDesc: null });
  }

  protected async showDestination(): Promise<void> {
    const { Departure } = this.requestBooking();
    if (!Departure) return this.#say('page.book.label.error_origin');
    const station = await this.#sheets.station(Departure);
    if (!station) return;
    this.change({ Arival: station.code, ArrDesc: station.name, TripInfo: station.productInfo.tripType });
    await this.changeFlightPurpose();
  }

  protected switchJourney(): void {
    const { Departure, DepartDesc, Arival, ArrDesc } = this.requestBooking();
    if (!Arival) return void this.#say('page.book.label.error_dest');
    this.change({ Departure: Arival, DepartDesc: ArrDesc ?? '', Arival: Departure, ArrDesc: DepartDesc });
  }

  protected async showCalendar(): Promise<void> {
    const search = this.requestBooking();
    const choice = await this.#sheets.dates({
      Type: this.isDuo() ? 'OneWay' : search.Trip,
      DepartureDate: search.Date,
      ReturnDate: search.ReturnDate,
      departStation: search.Departure,
      arrivalStation: search.Arival,
      IsDUO: this.isDuo(),
    });
    if (!choice?.DepartureDate) return;
    const { DepartureDate, ReturnDate } = choice;
    if (ReturnDate) this.change({ Trip: 'RoundTrip', Date: DepartureDate, ReturnDate });
    // The label is what the airline has always been sent with a single day.
    else this.change({ Trip: 'OneWay', Date: DepartureDate, ReturnDate: DepartureDate, DateLabel: 'test' });
  }

  protected async showPaxSelect(): Promise<void> {
    const party = await this.#sheets.party(this.requestBooking());
    if (party) this.change(party);
  }

  /** On the way to Jeddah and back. Pilgrims travel without children. */
  protected async changeFlightPurpose(): Promise<void> {
    const { Arival, Trip } = this.requestBooking();
    if (Arival !== 'JED' || Trip !== 'RoundTrip') return;
    const FlightPurpose = await this.#sheets.purpose();
    if (FlightPurpose)
      this.change(FlightPurpose === 'Umroh' ? { FlightPurpose, Child: 0, Infant: 0 } : { FlightPurpose });
  }

  protected async searchFlight(): Promise<void> {
    if (this.isLoading()) return;
    void this.#element.closest('ion-content')?.scrollToTop(500);
    this.isLoading.set(true);
    const { url } = this.#router;
    const isHere = () => !this.#destroyed.destroyed && this.#router.url === url;
    try {
      // A code that was typed counts, whether or not it was applied.
      if ((await this.promoCode()?.checkPromoCode()) === false) return;
      // Fetched now, because no first page needs it.
      const { SearchLaunch } = await import('./search-launch.service');
      const launch = this.#injector.get(SearchLaunch);
      const search = this.requestBooking();
      const ready: FlightSearchRequest = this.isDuo() ? { ...search, IsDUO: true, Trip: 'OneWay' } : search;
      if (!(await launch.check(ready, () => void this.#declareHealth()))) return;
      if (await launch.prepare(ready, isHere)) this.searched.emit();
    } finally {
      this.isLoading.set(false);
    }
  }

  async #declareHealth(): Promise<void> {
    const { HealthCheck } = await import('./health-check.service');
    const search = await this.#injector.get(HealthCheck).run(this.requestBooking);
    if (search) this.requestBooking.set(search);
  }

  async #say(key: string): Promise<void> {
    await this.#i18n.complete();
    void this.#overlays.toast(key, { duration: 5000 });
  }

  #write(day: string): string {
    return dateTostring(day, 'ddd, DD MMM YYYY', this.#i18n.language);
  }
}
