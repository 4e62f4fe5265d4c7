/*
 * Turns the checkout of BestPriceStore into a card and tells the store when the page is entered
 * and left. Loading, booking and the way to all flights are the store's work. The component
 * provides the store and BookingSteps itself, so each instance of the page has its own.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import timeOutline from 'ionicons/svg/time-outline.svg' with { loader: 'text' };
import { dateTostring } from '../../core/dates/calendar';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { RouteLineComponent } from '../../shared/route-line.component';
import { BestPriceStore } from './best-price.store';
import { BookingSteps } from './booking-steps.service';
import { getOrgCode, isCrestline, shownPrice } from './rules/offer';

/** The offer at the end of a quick booking: the lowest fare of the trip, to take or to leave. */
@Component({
  selector: 'app-public-bestprice-quickbook',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    PictureComponent,
    PriceComponent,
    RouteLineComponent,
    TranslatePipe,
  ],
  providers: [BestPriceStore, BookingSteps],
  templateUrl: './best-price.component.html',
  styleUrl: './best-price.component.css',
})
export class PublicBestPriceQuickbookComponent {
  readonly #credentials = inject(CredentialsService);
  readonly #i18n = inject(I18nService);
  protected readonly store = inject(BestPriceStore);

  /**
   * Undefined as long as the store has no checkout, so a page that Ionic kept doesn't show the
   * offer of an earlier visit. Each flight keeps its schedule's fields and gets its date as text,
   * such as "Sat, 20 Mar 2027".
   */
  protected readonly card = computed(() => {
    const checkout = this.store.checkout();
    if (!checkout) return undefined;
    const { offer, search } = checkout;
    return {
      isCrestline: isCrestline(search),
      ...shownPrice(offer, getOrgCode(this.#credentials.credentials)),
      flights: offer.schedules.map((row) => ({
        ...row,
        date: dateTostring(row.depDate, 'ddd, D MMM YYYY', this.#i18n.language),
      })),
    };
  });

  constructor() {
    addIcons({ timeOutline });
  }

  /**
   * Ionic calls this at every entry, also for a kept page, whose constructor doesn't run again.
   */
  ionViewWillEnter(): void {
    void this.store.enter();
  }

  /**
   * Called after the transition, so the card stays in place until the page is out of sight.
   */
  ionViewDidLeave(): void {
    this.store.leave();
  }
}
