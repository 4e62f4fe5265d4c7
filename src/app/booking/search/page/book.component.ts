import { Component, inject, Injector, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import medkitOutline from 'ionicons/svg/medkit-outline.svg' with { loader: 'text' };
import personCircleOutline from 'ionicons/svg/person-circle-outline.svg' with { loader: 'text' };
import walletOutline from 'ionicons/svg/wallet-outline.svg' with { loader: 'text' };
import { catchError, map, type Observable, of, Subject, switchMap } from 'rxjs';
import { APP_CONFIG } from '../../../core/config/config';
import { RoutePaths } from '../../../core/constants/route-paths';
import { StorageKeys } from '../../../core/constants/storage-keys';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { storedText } from '../../../core/storage/stored';
import { I18nService } from '../../../core/texts/i18n.service';
import { Device } from '../../../platform/device';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { RouteService } from '../../../api/route.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { BOOKING_ROAD } from '../../road';
import { nameStations, searchOfLink, takeStationsOfLink } from '../rules/search-link';
import { FavouriteDestinationsComponent } from './favourite-destinations.component';
import { MemberWelcomeComponent } from './member-welcome.component';
import { SearchBookComponent } from '../form/search-book.component';
import { SEARCH_ENTRY } from '../../../travel/search/search-handover';
import { RESCHEDULE_STATE } from '../../../travel/flights/reschedule-state';

const openedByLink = storedText(StorageKeys.scheduleDeeplink);

/**
 * Where travellers begin. Every entry starts a new search from the defaults of the traveller's road and from
 * what the screen before has left.
 */
@Component({
  selector: 'app-book',
  imports: [
    FavouriteDestinationsComponent,
    IonContent,
    IconComponent,
    MemberWelcomeComponent,
    PictureComponent,
    SearchBookComponent,
    TranslatePipe,
  ],
  templateUrl: './book.component.html',
  styleUrl: './book.component.css',
})
export class BookComponent {
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #routes = inject(RouteService);
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  readonly #injector = inject(Injector);
  readonly #i18n = inject(I18nService);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);
  readonly #isPhone = inject(Device).isPhone;
  readonly #entries = new Subject<FlightSearchRequest>();

  protected readonly road = inject(BOOKING_ROAD);
  /** Undefined while the names of its stations are on their way. */
  protected readonly request = signal<FlightSearchRequest | undefined>(undefined);
  protected readonly entry = signal(0);
  /** A member's form waits for the picture over it. */
  protected readonly isGreeting = signal(this.road.search.greetsMember);
  protected readonly isDuo = toSignal(
    this.#route.queryParamMap.pipe(map((query) => query.get('TypePage') === 'DUO')),
    { initialValue: false },
  );

  constructor() {
    addIcons({ airplaneOutline, chevronBackOutline, medkitOutline, personCircleOutline, walletOutline });
    this.#entries
      .pipe(
        switchMap((search) => this.#complete(search)),
        takeUntilDestroyed(),
      )
      .subscribe((search) => {
        // A teaser or a link may name the departure alone.
        if (search.ReturnDate < search.Date) search.ReturnDate = search.Date;
        this.request.set(search);
      });
  }

  ionViewWillEnter(): void {
    const left = this.#pageState.peek(SEARCH_ENTRY);
    this.entry.update((entry) => entry + 1);
    this.request.set(undefined);
    this.#entries.next(this.road.newSearch(left, this.#credentials));
    if (left.triggerCovidPopUp) void this.#declareHealth();
  }

  /** The form has left the hand-over for the schedule page. */
  protected searchFlight(): void {
    // This is a new booking, not the change of one that was looked at before.
    this.#pageState.clear(RESCHEDULE_STATE);
    void this.#router.navigateByUrl(this.road.pages.schedule);
  }

  protected gotoDUO(): void {
    this.#showType('DUO');
  }

  protected handleBackButton(): void {
    if (!this.isGreeting()) this.#showType(null);
  }

  protected goExplorer(): void {
    const page =
      this.#i18n.language === 'id-ID' ? 'skyvale-terkait-covid-19' : 'en/skyvale-flight-regarding-covid-19';
    void this.#browser.open(`${this.#config.webPages.airline}/${page}`);
  }

  protected goToLogin(): void {
    // The page that a guest wanted to see opens after the sign-in.
    void this.#router.navigate([RoutePaths.LOGIN_PATH], { queryParamsHandling: 'preserve' });
  }

  #showType(TypePage: 'DUO' | null): void {
    void this.#router.navigate([this.road.pages.search], {
      replaceUrl: true,
      queryParams: { TypePage },
      queryParamsHandling: 'merge',
    });
  }

  /** Adds what the page was opened with from outside, and the names of stations that came as codes alone. */
  #complete(search: FlightSearchRequest): Observable<FlightSearchRequest> {
    const link = this.#takeLink();
    const isNamed = !search.Departure || !!search.DepartDesc;
    if (!link && isNamed) return of(search);
    Object.assign(search, link && searchOfLink(link));
    return this.#routes.getOriginRoute().pipe(
      map((stations) => {
        nameStations(search, stations);
        if (link) takeStationsOfLink(search, link, stations);
        return search;
      }),
      catchError(() => of(search)),
    );
  }

  /** A link into the phone app counts once. */
  #takeLink(): Params | undefined {
    if (!this.#isPhone || !openedByLink.get()) return undefined;
    openedByLink.remove();
    return this.#route.snapshot.queryParams;
  }

  async #declareHealth(): Promise<void> {
    const { HealthCheck } = await import('../form/health-check.service');
    this.request.set(await this.#injector.get(HealthCheck).run(this.request));
  }
}
