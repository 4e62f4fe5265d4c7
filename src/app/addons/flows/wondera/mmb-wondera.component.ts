/*
 * Shows the surprises for one journey, one passenger at a time. The component provides its own
 * `WonderaStore`, so the state lasts as long as the page. The heading is made once from the
 * store's handover, while the list of events follows the selected passenger.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { SkeletonComponent } from '../../../shared/loader/skeleton.component';
import { flightHeading } from '../../../shared/passenger-header/passenger-header.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';
import { endsOf } from '../../../travel/add-ons/add-on-segment';
import { injectInfo } from '../frame/info/info';
import { PassengerPageComponent, type Slogan } from '../frame/passenger-page.component';
import type { SurpriseOffer } from './surprise-offers';
import { injectWonderaTerms, itemDetails, surpriseIcon } from './wondera-info';
import { WonderaStore } from './wondera.store';

/** In-flight surprises for the passengers of one journey, each with the name of its sender. */
@Component({
  selector: 'app-mmb-wondera',
  imports: [
    EmptyStateComponent,
    IonCheckbox,
    IonInput,
    LoadFailedComponent,
    PassengerPageComponent,
    PictureComponent,
    PriceComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  providers: [WonderaStore],
  templateUrl: './mmb-wondera.component.html',
  styleUrl: './mmb-wondera.component.css',
  host: { class: 'screen' },
})
export class MmbWonderaComponent {
  /**
   * Fields of this kind get their function during construction, when injection is possible. The
   * function itself can then be called from a later tap.
   */
  readonly #showInfo = injectInfo();
  protected readonly showInformation = injectWonderaTerms();
  protected readonly store = inject(WonderaStore);
  /**
   * Field initializers run from top to bottom, so this must stay below `store` and above
   * `heading`.
   */
  readonly #handover = this.store.handover;

  /**
   * A plain value, worked out once: a later change to the handover wouldn't show in it.
   */
  protected readonly heading = flightHeading(
    this.#handover.selectedJourney,
    this.#handover.classFlight,
    endsOf(this.#handover.segments),
  );
  protected readonly slogan: Slogan = {
    title: 'Wondera',
    text: 'surprise.common.enjoy',
    picture: surpriseIcon,
    hasInfo: true,
  };
  protected readonly paxIndex = signal(0);
  /**
   * Runs again when `paxIndex` changes, or a signal that `eventsFor` reads.
   */
  protected readonly events = computed(() => this.store.eventsFor(this.paxIndex()));

  /**
   * The description is passed separately because an offer has only the name of its event.
   */
  protected showDetailEvent({ item }: SurpriseOffer, eventDescription: string): void {
    this.#showInfo(itemDetails(item, eventDescription, 'bullets'));
  }
}
