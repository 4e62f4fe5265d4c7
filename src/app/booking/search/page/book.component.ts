/*
 * Composes the search page and hands its work to BookStore. The page's own providers give it a
 * BookStore and a MemberWelcomeStore, and child components that inject these get the same
 * instances. Angular creates the component once, but Ionic may show it many times, so it is
 * Ionic's entry hook that begins each search.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import personCircleOutline from 'ionicons/svg/person-circle-outline.svg' with { loader: 'text' };
import { InAppBrowser } from '../../../platform/in-app-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { BOOKING_ROAD } from '../../road';
import { BrandComponent } from '../../../shared/header/brand.component';
import { SearchBookComponent } from '../form/search-book.component';
import { provideSearchForm, SearchFormStore } from '../form/search-form.store';
import { injectGoToLogin } from '../go-to-login';
import { BookStore } from './book.store';
import { FavouriteDestinationsComponent } from './favourite-destinations.component';
import { MemberWelcomeComponent } from './member-welcome.component';
import { MemberWelcomeStore } from './member-welcome.store';
import { ShortcutsComponent } from './shortcuts.component';
import { injectRegulationsAddress } from './travel-regulations';

/** The search page, on which travellers begin. */
@Component({
  selector: 'app-book',
  imports: [
    BrandComponent,
    FavouriteDestinationsComponent,
    IonContent,
    IconComponent,
    MemberWelcomeComponent,
    SearchBookComponent,
    ShortcutsComponent,
    TranslatePipe,
  ],
  providers: [BookStore, MemberWelcomeStore, provideSearchForm()],
  templateUrl: './book.component.html',
  styleUrl: './book.component.css',
})
export class BookComponent {
  readonly #browser = inject(InAppBrowser);
  /**
   * This is a function, not a text: the address is put together on each call, so it follows a
   * change of language. It uses inject() inside, so it has to be made while the component is
   * constructed.
   */
  readonly #regulations = injectRegulationsAddress('search');

  protected readonly store = inject(BookStore);
  protected readonly form = inject(SearchFormStore);
  protected readonly road = inject(BOOKING_ROAD);
  protected readonly goToLogin = injectGoToLogin();

  /** "modal" on a sheet, which has a header of its own. */
  readonly pageType = input<'modal'>();

  constructor() {
    addIcons({ chevronBackOutline, personCircleOutline });
  }

  /**
   * Ionic calls this at every entry, also when it shows a kept page again. The store ignores links
   * in the address until the first call.
   */
  ionViewWillEnter(): void {
    this.store.enter();
  }

  protected goExplorer(): void {
    void this.#browser.open(this.#regulations());
  }
}
