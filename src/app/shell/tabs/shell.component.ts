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

/** Further pages of a button's subject, which it doesn't open. */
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
  /** The page that was on screen when the traveller last went on. */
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

  /** What a block fetches by itself and fails to get, it never asks for again: the menu is there before. */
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

  /** To where the traveller was in that tab; from there, to its first page. */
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
    // Going back in the browser, or a link from outside, opens a page that the menu would hide.
    outlet.activateEvents.subscribe((page: Page) => {
      const staysUnder = this.#router.lastSuccessfulNavigation()?.extras.info === underMenu;
      // A page that is slow to arrive was asked for before the menu.
      const isLate = this.#openedDuring === this.#navigationId;
      if (page !== this.#leftPage && !staysUnder && !isLate) this.toggleMore(false);
    });
  }

  get #navigationId(): number | undefined {
    return (this.#router.currentNavigation() ?? this.#router.lastSuccessfulNavigation())?.id;
  }

  // The kit tells only the shell when the traveller goes to a page outside and comes back: the shell's own
  // page hears it from here.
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
   * After quick steps back, the kit tidies up behind an earlier step while the last has begun. It spares the page
   * of the visible address, which is never the shell's own: the shell would stay hidden, or never be redrawn.
   */
  #wake(): void {
    const view = this.#outerOutlet.activatedView;
    if (view?.ref.instance !== this) return;
    view.ref.changeDetectorRef.reattach();
    view.element.classList.remove('ion-page-hidden');
    view.element.removeAttribute('aria-hidden');
  }

  /** Any other page enters by itself. */
  #tellReturned(event: PageEvent): void {
    const outlet = this.outlet();
    if (outlet.isActivated && outlet.component === this.#leftPage) this.#leftPage[event]?.();
  }
}
