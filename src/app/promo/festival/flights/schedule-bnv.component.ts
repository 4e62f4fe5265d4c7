/*
 * Shows the flights of a festival trip by direction and turns the traveller's taps into sheets
 * whose answers go to the store. The state lives in ScheduleBnvStore, which the component provides
 * itself, so it is created and destroyed with the page. Entering the view loads the flights into
 * the store, and leaving it stops the promotion lookups. Choosing a flight, another day, an order
 * or another search follows one pattern: open an overlay, await the answer, and call the store
 * only if the traveller confirmed or picked something.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlightInfo } from 'contract/availability';
import calendarOutline from 'ionicons/svg/calendar-outline.svg' with { loader: 'text' };
import chevronDownOutline from 'ionicons/svg/chevron-down-outline.svg' with { loader: 'text' };
import removeOutline from 'ionicons/svg/remove-outline.svg' with { loader: 'text' };
import swapVerticalOutline from 'ionicons/svg/swap-vertical-outline.svg' with { loader: 'text' };
import { StationNames } from '../../../booking/schedule/find/station-names';
import { JourneyCardComponent } from '../../../booking/schedule/list/journey-card.component';
import { acceptsPromotion } from '../../../booking/schedule/sale/accepts-promotion';
import { APP_CONFIG } from '../../../core/config/config';
import { dateTostring } from '../../../core/dates/calendar';
import { daysLater } from '../../../core/dates/flight-times';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { injectWayBack } from '../../../core/routing/way-back';
import { I18nService } from '../../../core/texts/i18n.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';
import { festivalKey, type ListedFlight, promotionPictures, type SortOrder, sortOrders } from './flight-list';
import { ScheduleBnvStore } from './schedule-bnv.store';
import { TripWeatherComponent } from './trip-weather.component';

/** The flights of a festival ticket, both directions on one page. */
@Component({
  selector: 'app-schedule-bnv',
  imports: [
    EmptyStateComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    JourneyCardComponent,
    LoaderComponent,
    PageHeaderComponent,
    PictureComponent,
    PriceComponent,
    TranslatePipe,
    TripWeatherComponent,
  ],
  templateUrl: './schedule-bnv.component.html',
  styleUrl: './schedule-bnv.component.css',
  providers: [ScheduleBnvStore, StationNames],
})
export class ScheduleBnvComponent {
  readonly #sheets = injectSheets();
  readonly #overlays = inject(Overlays);
  readonly #i18n = inject(I18nService);
  readonly #browser = inject(InAppBrowser);
  readonly #freeTestTerms = `${inject(APP_CONFIG).webPages.airline}/bargaro-9-9/`;

  protected readonly store = inject(ScheduleBnvStore);
  protected readonly trail = trail('booking', 'Flight');
  protected readonly pictures = promotionPictures;
  protected readonly goBack = injectWayBack('/public');
  /**
   * Also true before the first enter(), because the store's schedules fall back to an empty list
   * while there is no hand-over.
   */
  protected readonly emptyData = computed(() => !this.store.schedules().length);

  constructor() {
    addIcons({ calendarOutline, chevronDownOutline, removeOutline, swapVerticalOutline });
  }

  /**
   * Ionic keeps a page alive below the ones opened on top of it, so the constructor runs once but
   * this hook runs at every return. The flights must therefore be read here.
   */
  ionViewWillEnter(): void {
    this.store.enter();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  /**
   * Follows the language of the app: in English, 2030-05-15 reads like "Wed, 15 May 2030".
   */
  protected writeDay(day: string): string {
    return dateTostring(day, 'ddd, D MMM YYYY', this.#i18n.language);
  }

  /**
   * The two hours alone can't tell that a flight lands on a later day, so the full std and sta go
   * to daysLater for the last part.
   */
  protected writeTimes({ std, sta, hourOrigin, hourDestination }: FlightInfo): string {
    return `${hourOrigin} - ${hourDestination} ${daysLater(std, sta, this.#i18n.language)}`;
  }

  /** Shows the flight in a sheet first. The sheet's other offers aren't part of the ticket. */
  protected async chooseJourney(place: number, flight: ListedFlight): Promise<void> {
    if (flight.item.isFullyBooked) return;
    // The store's directions are mapped one to one from its schedules, so a place in one list is
    // valid in the other. The `!` relies on that.
    const Schedule = this.store.schedules()[place]!;
    const { role } = await this.#sheets.open(
      import('../../../booking/schedule/sheets/journey-select.component').then(
        (m) => m.JourneySelectComponent,
      ),
      {
        Schedule,
        IdxJourney: flight.index,
        RequestBooking: this.store.search(),
      },
      { cssClass: 'fitted' },
    );
    if (role !== 'confirm') return;
    // The check runs before take(), so keySelected still holds the earlier choice, including one
    // for this same direction. If the traveller declines, that choice stays.
    const key = festivalKey(flight, Schedule);
    if (await acceptsPromotion(this.#overlays, key, this.store.keySelected())) this.store.take(place, flight);
  }

  protected async changeDate(): Promise<void> {
    // Without a question the store has already shown a toast with the reason, so there is nothing
    // left to do here.
    const question = this.store.dateQuestion();
    if (!question) return;
    const date = await this.#sheets.ask<string>(
      import('../../../booking/schedule/sheets/schedule-other-date.component').then(
        (m) => m.ScheduleOtherDateComponent,
      ),
      question,
      { cssClass: 'fitted' },
    );
    // A sheet closed without a date changes nothing. IdxSchedule goes back to the store, where 0
    // replaces the departure date and 1 the return date.
    if (date) await this.store.changeDate(question.IdxSchedule, date);
  }

  protected async sortFlight(): Promise<void> {
    const chosen = await this.#overlays.actionSheet({
      header: 'page.book.label.flight_schedule_sort_by',
      buttons: Object.keys(sortOrders).map((order) => ({ text: order, role: order })),
    });
    // The answer is the role of the tapped button. Any role that isn't a key of sortOrders, such
    // as that of a dismissal, is ignored.
    if (chosen && chosen in sortOrders) this.store.sort(chosen as SortOrder);
  }

  protected async modifySearch(): Promise<void> {
    const { role } = await this.#sheets.open(
      import('./modify-bnv.component').then((m) => m.ModifyBnvComponent),
      { claim: this.store.claim() },
      { cssClass: 'medium' },
    );
    // A sheet doesn't make the page leave its view, so ionViewWillEnter won't run when it closes.
    // The page state has to be read again by hand.
    if (role === 'confirm') this.store.enter();
  }

  protected popupTNC(): void {
    void this.#browser.open(this.#freeTestTerms);
  }
}
