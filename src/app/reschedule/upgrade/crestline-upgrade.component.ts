/*
 * Connects the page's template to an `UpgradeStore` of its own, so the offers and ticks live and
 * die with this page. Ionic's enter and leave hooks open and close a visit in that store, and the
 * pay handler starts its sale. The component itself holds no state of the upgrade.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { FlightRowComponent } from '../../booking/schedule/flight-row.component';
import { dateTostring } from '../../core/dates/calendar';
import { I18nService } from '../../core/texts/i18n.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { FlightChoiceComponent } from '../flight-choice.component';
import { UpgradeStore } from './upgrade.store';

/** Moves the journeys of a made booking into the premium class. */
@Component({
  selector: 'app-crestline-upgrade-schedule',
  imports: [
    EmptyStateComponent,
    FlightChoiceComponent,
    FlightRowComponent,
    IonButton,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    PictureComponent,
    PriceComponent,
    TranslatePipe,
  ],
  templateUrl: './crestline-upgrade.component.html',
  styleUrl: './crestline-upgrade.component.css',
  providers: [UpgradeStore],
})
export class CrestlineUpgradeComponent {
  readonly #i18n = inject(I18nService);
  readonly #route = inject(ActivatedRoute);
  readonly store = inject(UpgradeStore);
  protected readonly logo = '/pictures/crestline.svg';
  /**
   * Reads the language at each call, so a text that is rendered again follows the language of that
   * moment.
   */
  protected readonly written = (date: string, format: string) =>
    dateTostring(date, format, this.#i18n.language);

  /**
   * Ionic can keep a page alive in its stack and enter it again, when `ngOnInit` would not run.
   * This hook loads the offers anew each time.
   */
  ionViewWillEnter(): void {
    this.store.enter();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  protected pay(): void {
    // A missing parameter comes as null, which the store's optional argument doesn't take.
    void this.store.cancelFlightJourney(this.#route.snapshot.queryParamMap.get('lastname') ?? undefined);
  }
}
