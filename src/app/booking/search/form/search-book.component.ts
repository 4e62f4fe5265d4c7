/*
 * Lays out the search form and passes what the traveller does to the form's store, which holds the
 * search. The kind of search decides which parts appear: the budget field for a search by budget,
 * the member's options for a route. The booking road has a say in the options too. Group bookings
 * leave the form and open in the in-app browser.
 */
import { Component, computed, ElementRef, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import peopleOutline from 'ionicons/svg/people-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { I18nService } from '../../../core/texts/i18n.service';
import { injectPagePart } from '../../../core/page-part';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { Trip } from '../../../travel/search/flight-search-request';
import { BOOKING_ROAD } from '../../road';
import { injectGoToLogin } from '../go-to-login';
import { fieldsOf } from '../rules/search-fields';
import { BudgetFieldComponent } from './budget-field.component';
import { MemberOptionsComponent } from './member-options.component';
import { PromoCodeComponent } from './promo-code.component';
import { SearchFormStore } from './search-form.store';
import { TripFieldsComponent } from './trip-fields.component';

/** The search form, for a route or for a budget. Its host provides `provideSearchForm()` and starts it. */
@Component({
  selector: 'app-search-book',
  imports: [
    BudgetFieldComponent,
    IconComponent,
    MemberOptionsComponent,
    PromoCodeComponent,
    TranslatePipe,
    TripFieldsComponent,
  ],
  templateUrl: './search-book.component.html',
  styleUrls: ['./search-book.component.css', './option-line.css'],
})
export class SearchBookComponent {
  readonly #i18n = inject(I18nService);
  readonly #browser = inject(InAppBrowser);
  readonly #groupBookLink = inject(APP_CONFIG).webPages.groupBooking;
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly form = inject(SearchFormStore);
  protected readonly road = inject(BOOKING_ROAD);
  protected readonly goToLogin = injectGoToLogin();
  protected readonly tripTypes: { trip: Trip; label: string }[] = [
    { trip: 'OneWay', label: 'page.book.label.oneway' },
    { trip: 'RoundTrip', label: 'page.book.label.roundtrip' },
  ];
  /**
   * Derived from the search and its kind, so the fields follow a change in the store without being
   * told.
   */
  protected readonly fields = computed(() =>
    fieldsOf(this.form.requestBooking(), this.form.isDuo(), this.#i18n.language),
  );

  /**
   * Its code is asked for when the form turns to a budget, as a search for a route has no use for
   * it.
   */
  protected readonly hasBudgetField = injectPagePart(
    () => this.form.isDuo(),
    () => import('./budget-field.component'),
  );
  /**
   * Both conditions must hold: the road has to offer these options, and the search must not be by
   * budget, where miles can't be used. This part and the budget field therefore don't appear
   * together.
   */
  protected readonly hasMemberOptions = injectPagePart(
    () => this.road.search.hasMemberOptions && !this.form.isDuo(),
    () => import('./member-options.component'),
  );

  constructor() {
    addIcons({ airplaneOutline, chevronForwardOutline, peopleOutline });
  }

  protected openGroupBooking(): void {
    void this.#browser.open(this.#groupBookLink);
  }

  protected searchFlight(): void {
    // Takes half a second and isn't waited for, so the search starts at once. Outside an
    // `ion-content` there is nothing to scroll and the line does nothing.
    void this.#element.closest('ion-content')?.scrollToTop(500);
    // The store looks after the outcome, so the promise is let go.
    void this.form.searchFlight();
  }
}
