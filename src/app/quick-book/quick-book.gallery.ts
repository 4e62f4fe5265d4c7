/*
 * Shows destination cards from which a quick booking can be begun. The component creates its own
 * store, starts the loading of the favourite destinations and hands a chosen card to
 * `showCalendar`.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DestinationCardsComponent } from '../booking/search/page/destination-cards.component';
import { HomeQuickbookStore } from './home/home-quickbook.store';
import { guestQuickbookHome, provideQuickbookHome } from './home/quickbook-home';

export const providers = [provideQuickbookHome(guestQuickbookHome)];

/** A quick booking from its first sheet on, which no control of the app opens. */
@Component({
  selector: 'app-quick-book-gallery',
  imports: [DestinationCardsComponent, IonContent],
  providers: [HomeQuickbookStore],
  template: `
    <ion-content>
      <div class="hero"><h1>Quick booking</h1></div>
      <div class="page wide">
        <app-destination-cards
          [places]="store.destFav.items()"
          [isLoading]="store.destFav.isLoading()"
          (chosen)="store.showCalendar($event)"
        />
      </div>
    </ion-content>
  `,
})
export default class QuickBookGallery {
  protected readonly store = inject(HomeQuickbookStore);

  /**
   * The template only reads the items and the loading state, so the list has to be started here.
   */
  constructor() {
    this.store.destFav.restart();
  }
}
