import { type AfterViewInit, Component, computed, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import briefcase from 'ionicons/svg/briefcase.svg' with { loader: 'text' };
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import checkmarkCircleOutline from 'ionicons/svg/checkmark-circle-outline.svg' with { loader: 'text' };
import ellipsisHorizontal from 'ionicons/svg/ellipsis-horizontal.svg' with { loader: 'text' };
import ellipsisHorizontalOutline from 'ionicons/svg/ellipsis-horizontal-outline.svg' with { loader: 'text' };
import home from 'ionicons/svg/home.svg' with { loader: 'text' };
import homeOutline from 'ionicons/svg/home-outline.svg' with { loader: 'text' };
import person from 'ionicons/svg/person.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { injectInnerPage } from '../../core/routing/inner-page';
import { InnerPages } from '../../core/routing/inner-pages';
import { I18nService } from '../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { MoreMenusComponent } from '../more/more-menus.component';
import { underMenu } from '../more/under-menu';
import { TABS, type Tabs } from './tabs';
import { TabsService } from './tabs.service';

const buttons = [
  { name: 'home', label: 'tabs.title.home', icon: 'home' },
  { name: 'activity', label: 'tabs.title.activity', icon: 'briefcase' },
  { name: 'checkin', label: 'page.checkin.title', icon: 'checkmark-circle' },
  { name: 'account', label: 'tabs.title.account', icon: 'person' },
  { name: 'more', label: 'tabs.title.more', icon: 'ellipsis-horizontal' },
] as const;

/** Tabs that no button opens, and the button that is highlighted for each. */
const others = new Map<string, keyof Tabs>([
  ['home', 'home'],
  ['homecustomer', 'home'],
  ['homequickbook', 'home'],
  ['flight', 'activity'],
  ['flight-credit', 'activity'],
]);

type PageEvent = 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave';
type Page = Partial<Record<PageEvent, () => void>>;

/** The pages with tabs: those of members and those of guests, who differ only in where the buttons lead. */
@Component({
  selector: 'app-shell',
  imports: [IconComponent, IonRouterOutlet, IonTabBar, MoreMenusComponent, TranslatePipe],
  templateUrl: './shell.component.html',
  styleUrl: './shell.component.css',
})
export class ShellComponent implements AfterViewInit {
  readonly #i18n = inject(I18nService);
  readonly #innerPages = inject(InnerPages);
  readonly #router = inject(Router);
  readonly #navigation = inject(NavController);
  readonly #outerOutlet = inject(IonRouterOutlet);
  private readonly outlet = viewChild.required(IonRouterOutlet);
  /** The page that the shell's outlet deactivated last. */
  #leftPage?: Page;
  /** The navigation under way, or the last one, when the menu opened. */
  #openedDuring?: number;
  readonly #menu = injectInnerPage(() => this.toggleMore(false));

  protected readonly service = inject(TabsService);
  protected readonly tabs = inject(TABS);
  protected readonly buttons = buttons;
  protected readonly showMore = signal(false);
  protected readonly current = computed(() => {
    if (this.showMore()) return 'more';
    const tab = this.service.selectedTab();
    return (
      (Object.keys(this.tabs) as (keyof Tabs)[]).find((name) => this.tabs[name] === tab) ?? others.get(tab)
    );
  });

  constructor() {
    addIcons({
      briefcase,
      briefcaseOutline,
      checkmarkCircle,
      checkmarkCircleOutline,
      ellipsisHorizontal,
      ellipsisHorizontalOutline,
      home,
      homeOutline,
      person,
      personOutline,
    });
  }

  /** Fetches the menu before its `@defer` block does, which would never try again after a failure. */
  protected async openMore(): Promise<void> {
    const tappedDuring = this.#navigationId;
    await Promise.all([import('../more/more-menus.component'), this.#i18n.complete()]);
    // On a weak network the traveller may have gone elsewhere by now.
    if (this.showMore() || tappedDuring !== this.#navigationId) return;
    this.toggleMore(true);
    await this.#menu.open();
  }

  /** The page under the menu is out of reach, also for the keyboard and for screen readers. */
  protected toggleMore(isOpen: boolean): void {
    if (isOpen) this.#openedDuring = this.#navigationId;
    else this.#menu.end();
    this.showMore.set(isOpen);
    this.outlet().nativeEl.inert = isOpen;
  }

  protected async open(tab: string): Promise<void> {
    await this.#innerPages.leave();
    this.toggleMore(false);
    // The query of the sign-in names the page that a guest wanted to see.
    if (tab === 'login')
      void this.#router.navigate([RoutePaths.LOGIN_PATH], { queryParamsHandling: 'preserve' });
    else this.#select(tab);
  }

  /** Goes to the page that was last open in that tab, or to its first one if the tab is already open. */
  #select(tab: string): void {
    const outlet = this.outlet();
    const last = outlet.getActiveStackId() === tab ? undefined : outlet.getLastRouteView(tab);
    void this.#navigation.navigateRoot(last?.url ?? `${outlet.tabsPrefix}/${tab}`, {
      ...last?.savedExtras,
      animated: true,
      animationDirection: 'back',
    });
  }

  ngAfterViewInit(): void {
    const outlet = this.outlet();
    outlet.deactivateEvents.subscribe((page: Page) => (this.#leftPage = page));
    // Closes the menu when a step in the history or a link opens a page, which it would hide.
    outlet.activateEvents.subscribe((page: Page) => {
      const staysUnder = this.#router.lastSuccessfulNavigation()?.extras.info === underMenu;
      // The page was requested before the menu was opened, and has only now arrived.
      const isLate = this.#openedDuring === this.#navigationId;
      if (page !== this.#leftPage && !staysUnder && !isLate) this.toggleMore(false);
    });
  }

  get #navigationId(): number | undefined {
    return (this.#router.currentNavigation() ?? this.#router.lastSuccessfulNavigation())?.id;
  }

  // When the traveller goes to a page outside the shell and comes back, Ionic calls these hooks only on the
  // shell, which passes them on to its page.
  ionViewWillEnter(): void {
    this.#wake();
    this.#tellReturned('ionViewWillEnter');
  }
  ionViewDidEnter(): void {
    this.#wake();
    this.#tellReturned('ionViewDidEnter');
  }
  ionViewWillLeave(): void {
    this.#leftPage?.ionViewWillLeave?.();
  }
  ionViewDidLeave(): void {
    this.#leftPage?.ionViewDidLeave?.();
  }

  /**
   * After quick steps back, Ionic may clean up after an earlier step when the last one has already begun. It
   * spares only the page of the visible address, which is never the shell's own. So the shell would stay
   * hidden or never be updated.
   */
  #wake(): void {
    const view = this.#outerOutlet.activatedView;
    if (view?.ref.instance !== this) return;
    view.ref.changeDetectorRef.reattach();
    view.element.classList.remove('ion-page-hidden');
    view.element.removeAttribute('aria-hidden');
  }

  /** Only for the page that was left. Any other gets the event from Ionic. */
  #tellReturned(event: PageEvent): void {
    const outlet = this.outlet();
    if (outlet.isActivated && outlet.component === this.#leftPage) this.#leftPage[event]?.();
  }
}
