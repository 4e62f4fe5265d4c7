/*
 * Builds the start page of quick booking and decides when its data is fetched. The constructor
 * starts the lists and the maintenance notice once, while each entry of the page reads the recent
 * searches afresh. `QUICKBOOK_HOME` settles whether it serves guests or members, and with it the
 * banners and the welcome. Lists, origin and bookings are left to the store, which this component
 * provides itself, so the views inside it share one instance that ends with the page.
 */
import {
  afterNextRender,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import chevronDownOutline from 'ionicons/svg/chevron-down-outline.svg' with { loader: 'text' };
import personCircleOutline from 'ionicons/svg/person-circle-outline.svg' with { loader: 'text' };
import type { DestinationEntry } from 'contract/routes';
import { MemberWelcomeComponent } from '../../booking/search/page/member-welcome.component';
import { MemberWelcomeStore } from '../../booking/search/page/member-welcome.store';
import { ShortcutsComponent } from '../../booking/search/page/shortcuts.component';
import { injectRegulationsAddress } from '../../booking/search/page/travel-regulations';
import { RoutePaths } from '../../core/constants/route-paths';
import { BannerStripComponent } from '../../home/banners/banner-strip.component';
import { injectBanners } from '../../home/banners/banners';
import { injectMaintenanceNotice } from '../../home/sheets/home-sheets';
import { forgetPromotionLink } from '../../payment/purchase/promotion-link';
import { SystemBrowser } from '../../platform/system-browser';
import { BrandComponent } from '../../shared/header/brand.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { ListEndComponent } from '../../shared/list-end.component';
import { AllDestinationsComponent } from './all-destinations.component';
import { DestinationListsComponent } from './destination-lists.component';
import { HomeQuickbookStore } from './home-quickbook.store';
import { QUICKBOOK_HOME } from './quickbook-home';
import { RecentSearchesComponent } from './recent-searches.component';

/** The destination browser: the favourites of an origin with the current banners, or all its destinations. */
@Component({
  selector: 'app-home-quickbook',
  imports: [
    AllDestinationsComponent,
    BannerStripComponent,
    BrandComponent,
    DestinationListsComponent,
    IconComponent,
    IonContent,
    ListEndComponent,
    MemberWelcomeComponent,
    RecentSearchesComponent,
    RouterLink,
    ShortcutsComponent,
    TranslatePipe,
  ],
  providers: [HomeQuickbookStore, MemberWelcomeStore],
  templateUrl: './home-quickbook.component.html',
  styleUrl: './home-quickbook.component.css',
})
export class HomeQuickbookComponent {
  readonly #home = inject(QUICKBOOK_HOME);
  readonly #welcome = inject(MemberWelcomeStore);
  readonly #browser = inject(SystemBrowser);
  readonly #regulations = injectRegulationsAddress('destinations');
  /**
   * `afterNextRender` needs an injection context, which an event handler such as `toggleFave`
   * doesn't have, so the injector is passed along.
   */
  readonly #injector = inject(Injector);
  /**
   * Fetched as a field because injecting is possible only during construction. The function it
   * returns can be called later.
   */
  readonly #showMaintenanceModal = injectMaintenanceNotice();
  private readonly content = viewChild.required(IonContent);
  /**
   * Optional, unlike `content`, so a render without the control leaves the focus where it is
   * instead of throwing.
   */
  private readonly viewSwitch = viewChild<ElementRef<HTMLElement>>('viewSwitch');

  protected readonly store = inject(HomeQuickbookStore);
  /**
   * Fields are set from top to bottom, so `#home` has to stay above this line and the next.
   */
  protected readonly banners = injectBanners(this.#home.bannerCode);
  protected readonly isLoggedIn = this.#home.road.search.greetsMember;
  protected readonly loginPath = RoutePaths.LOGIN_PATH;
  protected readonly viewFavorite = signal(true);
  /**
   * Covers the member's welcome and a running quick booking, not the lists, which report their own
   * loading.
   */
  protected readonly isLoading = computed(() => this.#welcome.isLoading() || this.store.isBooking());

  constructor() {
    addIcons({ chevronBackOutline, chevronDownOutline, personCircleOutline });
    forgetPromotionLink();
    if (this.isLoggedIn) this.#welcome.load({ color: 'warning', position: 'top' });
    void this.#showMaintenanceModal();
    // The lists request nothing until they are restarted, so without this call the page would stay
    // empty.
    this.store.buildDest();
  }

  /**
   * Ionic may keep a page alive while another is on top and calls this on every entry, when the
   * constructor doesn't run again. A search made in between thus appears on return.
   */
  ionViewWillEnter(): void {
    if (this.isLoggedIn) this.#welcome.enter();
    this.store.getRecentFlightSearch();
  }

  /** Begins a quick booking. The page's own cards don't: they open the search. */
  showCalendar(destination: DestinationEntry): Promise<void> {
    return this.store.showCalendar(destination);
  }

  protected toggleFave(viewFavorite: boolean): void {
    // The control to focus may exist only once the other view is drawn, so the focus waits for the
    // render that this change brings about.
    this.viewFavorite.set(viewFavorite);
    // The keyboard's focus goes to the control that leads back, which also brings it into sight.
    afterNextRender(() => this.viewSwitch()?.nativeElement.focus(), { injector: this.#injector });
    // Only the way to all destinations starts at the top. On the way back, the focused control
    // decides the position.
    if (!viewFavorite) void this.content().scrollToTop();
  }

  protected goExplorer(): void {
    void this.#browser.open(this.#regulations());
  }
}
