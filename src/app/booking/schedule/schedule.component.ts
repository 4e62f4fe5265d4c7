/*
 * Turns the signals of the search and of the store into what the schedule page displays: the view,
 * the title, the route and whether the filter may be opened. Choosing and selling belong to the
 * store; this component itself holds only display state, namely the open details and the scroll
 * position to return to. Ionic's enter and leave hooks drive the store, so a page that was kept is
 * prepared again at each visit. Steps back are taken from the inside out: the details, then the
 * list of return flights, then the page itself.
 */
import { LowerCasePipe } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import funnelOutline from 'ionicons/svg/funnel-outline.svg' with { loader: 'text' };
import pencilOutline from 'ionicons/svg/pencil-outline.svg' with { loader: 'text' };
import { fromEvent, map } from 'rxjs';
import { dateTostring } from '../../core/dates/calendar';
import { I18nService } from '../../core/texts/i18n.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { BOOKING_ROAD } from '../road';
import type { ScheduleJourneyItem } from './rules/journey-list';
import { placeOf } from '../../travel/search/place';
import { ChosenFlightsComponent } from './chosen-flights.component';
import { FilterChoicesComponent } from './filter/filter-choices.component';
import type { SavedFilter } from './filter/filter-schedule-modal.component';
import { BudgetFinder } from './find/budget-finder.service';
import { RouteExtras } from './find/route-extras.service';
import { StationNames } from './find/station-names';
import { FlightDetailComponent } from './list/flight-detail.component';
import { JourneyCardComponent } from './list/journey-card.component';
import { JourneyListComponent } from './list/journey-list.component';
import { ScheduleSearch } from './schedule-search.store';
import { scheduleProviders, ScheduleStore } from './schedule.store';
import { injectSheets } from '../../core/overlays/sheets';
import { injectInnerPage } from '../../core/routing/inner-page';

/** The width from which the filter stands beside the flights. */
const wide = matchMedia('(min-width: 1100px)');

/** The flights that a search has found, to be chosen one direction after the other. */
@Component({
  selector: 'app-schedule',
  imports: [
    ChosenFlightsComponent,
    EmptyStateComponent,
    FilterChoicesComponent,
    FlightDetailComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IconComponent,
    JourneyCardComponent,
    JourneyListComponent,
    LoaderComponent,
    LoadFailedComponent,
    LowerCasePipe,
    TranslatePipe,
  ],
  templateUrl: './schedule.component.html',
  styleUrl: './schedule.component.css',
  providers: scheduleProviders,
})
export class ScheduleComponent {
  readonly #injector = inject(Injector);
  readonly #sheets = injectSheets();
  readonly #navigation = inject(NavController);
  readonly #i18n = inject(I18nService);
  readonly #road = inject(BOOKING_ROAD);
  readonly #names = inject(StationNames).all;
  private readonly content = viewChild(IonContent);
  /**
   * Read as the host element instead of the component, because closing the details looks up a card
   * by its position among that element's children.
   */
  private readonly list = viewChild<JourneyListComponent, ElementRef<HTMLElement>>(JourneyListComponent, {
    read: ElementRef,
  });

  protected readonly search = inject(ScheduleSearch);
  readonly store = inject(ScheduleStore);
  protected readonly budget = inject(BudgetFinder);
  protected readonly extras = inject(RouteExtras);
  /**
   * The media query reports only changes, so the first value has to be read from it directly.
   */
  protected readonly isWide = toSignal(fromEvent(wide, 'change').pipe(map(() => wide.matches)), {
    initialValue: wide.matches,
  });
  /** The journey whose details are open; a new list closes them. */
  protected readonly detailed = linkedSignal({
    source: this.store.availableFlightJourneyOriginal,
    // The source is the unfiltered list, so another direction or package closes the details, while
    // applying a filter leaves them open.
    computation: (): ScheduleJourneyItem | undefined => undefined,
  });
  /**
   * Going back from the details calls the toggle without an item, which closes them.
   */
  readonly #details = injectInnerPage(() => void this.toggleFlightDetailMode());
  /** The list's scroll position before the details were opened. */
  #left?: { scroller?: HTMLElement; top?: number };

  /**
   * An index of 0 gives the key that ends in `_depart`; once one flight is chosen, the index is 1
   * and the key ends in `_return`.
   */
  protected readonly title = computed(() => {
    if (this.detailed() && this.view() === 'list') return 'schedule.detail';
    const step = this.store.journeyIndex() ? 'return' : 'depart';
    return `page.book.label.flight_schedule_select_${step}`;
  });
  /**
   * The order matters: while loading or after a failure the lists say nothing reliable, and a
   * search within a budget is judged by its candidates, not by the journeys of one route. A filter
   * that hides every journey gives 'empty' too.
   */
  protected readonly view = computed(() => {
    if (this.search.isLoading()) return 'loading';
    if (this.search.failure()) return 'failed';
    if (this.search.requestBooking()?.IsDUO) return this.budget.isEmpty() ? 'empty' : 'duo';
    return this.store.availableFlightJourney().length ? 'list' : 'empty';
  });
  /**
   * The store's filter is empty until it is applied to the current list, so choices saved for an
   * earlier list don't count here.
   */
  protected readonly isFilterResultEmpty = computed(
    () => this.view() === 'empty' && this.store.filter().length > 0,
  );
  /** False once a flight was tapped, since the sheet would stay open over what follows. */
  protected readonly canFilter = computed(
    () => !this.store.taken() && ((this.view() === 'list' && !this.detailed()) || this.isFilterResultEmpty()),
  );
  /** The direction that is being chosen, at first as in the search, then as in the airline's answer. */
  protected readonly route = computed(() => {
    const search = this.search.requestBooking();
    const day = (date: string | undefined, format: string) => dateTostring(date, format, this.#i18n.language);
    // Flights within a budget have no single destination.
    if (search?.IsDUO)
      return {
        from: this.#names().get(search.Departure) ?? search.DepartDesc,
        date: day(search.Date, 'DD MMM YYYY'),
      };
    // Undefined until the answer has a direction for this step, so each field below falls back to
    // the search by itself.
    const info = this.store.direction()?.info;
    return {
      from: info?.cityOrigin ?? placeOf(search?.DepartDesc).city,
      to: info?.cityDestination ?? placeOf(search?.ArrDesc).city,
      date: day(info?.date ?? search?.Date, 'ddd, DD MMM YYYY'),
      banner: this.extras.routeBanners().routeBanners.at(this.store.journeyIndex())?.bannerUrl,
    };
  });

  constructor() {
    addIcons({ funnelOutline, pencilOutline });
    // Shows each new list from its top.
    effect(() => {
      // These two reads only register what the effect depends on. The content is read untracked,
      // so its appearance alone doesn't start a scroll.
      this.search.handover();
      this.store.journeyIndex();
      void untracked(this.content)?.scrollToTop();
    });
  }

  ionViewWillEnter(): void {
    this.store.enter();
  }

  ionViewWillLeave(): void {
    // Ends the inner page of the details with the visit. The store then cancels a pending tap, but
    // not a return to the first direction.
    this.#details.end();
    this.store.leave();
  }

  protected async showFilterModal(): Promise<void> {
    // The sheet receives the unfiltered journeys, so that it can also offer choices which the
    // current filter hides.
    const saved = await this.#sheets.ask<SavedFilter>(
      import('./filter/filter-schedule-modal.component').then((m) => m.FilterScheduleModalComponent),
      {
        availableFlightJourney: this.store.availableFlightJourneyOriginal(),
        filterSaved: this.store.filterSaved(),
      },
      { cssClass: 'tall' },
    );
    // An empty selection still arrives inside an object, so clearing the filter is applied,
    // whereas closing the sheet without an answer changes nothing.
    if (saved) this.store.setFilter(saved.filterSelected);
  }

  protected async modifySearch(): Promise<void> {
    // A change of a booking keeps its route, so there is no search to modify.
    if (this.store.reschedule()) return this.handleBackButton();
    // Drops a flight that was just tapped, since the traveller wants others.
    this.store.letGo();
    const sheet = import('../search/modify-search.component').then((m) => m.ModifySearchComponent);
    const RequestBooking = this.search.handover()?.requestBooking;
    const { role } = await this.#sheets.open(sheet, { RequestBooking }, { cssClass: 'medium' });
    if (role !== 'confirm') return;
    // The page was never left beneath the sheet, so no enter hook runs and the store has to be
    // entered by hand.
    this.#details.end();
    this.store.enter();
  }

  protected async toggleFlightDetailMode(item?: ScheduleJourneyItem): Promise<void> {
    // Must be read before the signal is set below, as closing needs the journey that was open.
    const last = this.detailed();
    const scroller = await this.content()?.getScrollElement();
    // Noted only on opening; closing compares with it and scrolls back, for instance to 840 if the
    // list stood there.
    if (item) this.#left = { scroller, top: scroller?.scrollTop };
    this.detailed.set(item);
    if (item) void this.#details.open();
    else this.#details.end();
    const scroll = () => {
      if (item) return scroller?.scrollTo({ top: 0 });
      if (scroller === this.#left?.scroller) return scroller?.scrollTo({ top: this.#left?.top });
      // A phone that was turned meanwhile scrolls another element.
      const place = this.store.availableFlightJourney().indexOf(last!);
      // A journey that is no longer listed gives -1, for which there is no child, and nothing
      // scrolls.
      this.list()?.nativeElement.children[place]?.scrollIntoView({ block: 'center' });
    };
    // The list or the details must be rendered before they can be scrolled. After the await above
    // there is no injection context left, hence the explicit injector.
    afterNextRender(scroll, { injector: this.#injector });
  }

  /**
   * Undoes one level per call: open details first, then a chosen departure, and only then does it
   * leave the page, to the booking that is being changed or to the search.
   */
  protected handleBackButton(): void {
    if (this.detailed()) return void this.toggleFlightDetailMode();
    if (this.store.journeyIndex()) return this.store.startOver();
    const pnr = this.store.reschedule()?.pnr;
    if (pnr) {
      void this.#navigation.navigateBack('/reschedule', { queryParams: { pnr }, replaceUrl: true });
    } else {
      // Hands the kind of search back through the address, so a search within a budget returns as
      // 'DUO'.
      const TypePage = this.search.requestBooking()?.IsDUO ? 'DUO' : 'DEFAULT';
      const options = { queryParams: { TypePage }, replaceUrl: true };
      void this.#navigation.navigateBack(this.#road.pages.search, options);
    }
  }
}
