/*
 * Lets the traveller tick insurance products and reports the resulting selection to the hub. The
 * hand-over is read once; products stored earlier start out ticked, and the boxes and the save
 * button follow from the selection signal. Saving publishes the selection and then leaves the
 * flow.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../../core/config/config';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import {
  flightHeading,
  PassengerHeaderComponent,
} from '../../../shared/passenger-header/passenger-header.component';
import { PictureComponent } from '../../../shared/picture.component';
import { injectFlowExit } from '../frame/add-on-flow';
import type { InsuranceProduct } from '../frame/add-on-trip';
import { insuranceFlow } from './insurance-flow';
import { premiumOf } from './premium';

/** Insurance products for the whole booking. */
@Component({
  selector: 'app-mmb-insurance',
  imports: [
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    PassengerHeaderComponent,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './insurance.component.html',
  styleUrls: ['../../../shared/forms/choice-card.css', './insurance.component.css'],
  host: { class: 'screen' },
})
export class InsuranceComponent {
  readonly #pageState = inject(PageStateService);
  readonly #browser = inject(InAppBrowser);
  /**
   * The leading slash replaces any path in the configured address.
   */
  readonly #informationPage = new URL('/insurance/', inject(APP_CONFIG).webPages.airline).href;
  protected readonly exit = injectFlowExit();

  readonly #handover = this.#pageState.read(insuranceFlow.handover)!;
  /**
   * Takes the objects from the offer, not the stored ones, since the selection is compared by
   * identity later. Matching by code also merges duplicates: two stored copies of one product give
   * one entry. Stored products that aren't on offer drop out.
   */
  readonly #stored = this.#handover.ssrInsListData.filter(({ code }) =>
    this.#handover.insDataSelectedStored.some((stored) => stored.code === code),
  );
  readonly #insDataSelected = signal(this.#stored);

  protected readonly heading = flightHeading(
    { ...this.#handover.selectedJourney, flightNo: '' },
    this.#handover.classFlight,
    { departure: this.#handover.dep, arrival: this.#handover.arr },
  );
  /**
   * Held products may be other objects than those on offer, so they are matched by code, while the
   * selection can use identity.
   */
  protected readonly boxes = computed(() =>
    this.#handover.ssrInsListData.map((product) => ({
      product,
      premium: premiumOf(product),
      isSelected: this.#insDataSelected().includes(product),
      isAlreadyBought: this.#handover.held.some(({ code }) => code === product.code),
    })),
  );
  /**
   * Stored products count even when unticked. Otherwise a traveller who unticks the last one
   * couldn't save its removal.
   */
  protected readonly canSave = computed(
    () => this.#handover.allowToInsurance && [...this.#stored, ...this.#insDataSelected()].length > 0,
  );

  constructor() {
    if (this.#handover.ssrInsListData.length) return;
    // The overlay service is injected here, while the injection context still exists. The flow
    // ends only after the alert's promise resolves, and publishes nothing.
    void inject(Overlays)
      .alert({ header: 'Insurance Not Available', buttons: ['OK'] })
      .then(() => this.exit());
  }

  protected onInsSelect(product: InsuranceProduct): void {
    // Builds a new array, as the signal wouldn't notify its readers of a change within the same
    // one. A product that is ticked goes to the end.
    this.#insDataSelected.update((chosen) =>
      chosen.includes(product) ? chosen.filter((one) => one !== product) : [...chosen, product],
    );
  }

  /** Also toggles the box, which the link is part of, but takes nothing back that was chosen earlier. */
  protected readMore(product: InsuranceProduct): void {
    if (!this.#stored.includes(product)) this.onInsSelect(product);
    void this.#browser.open(this.#informationPage);
  }

  protected saveInsurance(): void {
    // Sends the full selection, not the difference: with A stored, ticking B reports A and B.
    this.#pageState.publishUpdate({ status: 'insurance', data: this.#insDataSelected() });
    this.exit();
  }
}
