import { afterRenderEffect, Component, inject, output } from '@angular/core';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { injectSegmentOffer } from '../frame/segment-offer';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { injectTripSignature } from '../frame/trip-signature';
import { MealListComponent } from './meal-list.component';
import { MealStore } from './meal.store';

/** Loads the selected passenger's meals on a segment. Then goes on by itself, even after a failure. */
@Component({
  selector: 'app-meal-pax',
  imports: [LoaderComponent, LoadFailedComponent, MealListComponent],
  template: `
    @if (!segment) {
      <app-meal-list />
    } @else if (offer.state() === 'failed') {
      <app-load-failed (retry)="load()" />
    } @else {
      <app-comps-loader isLoading color="primary" />
    }
  `,
  styles: 'app-comps-loader { display: grid; place-content: center; min-height: 30vh }',
})
export class MealPaxComponent {
  readonly #store = inject(MealStore);
  readonly #paxIndex = this.#store.paxIndex();
  readonly #signature = injectTripSignature();

  readonly backButton = output<AddOnStepEvent>();

  /** Undefined if the flow was opened for a return that has closed. The list then shows that it is empty. */
  protected readonly segment = this.#store.walk.stop()?.segment;
  protected readonly offer = injectSegmentOffer('getMealsAvailability', (paxSsr) =>
    this.#store.takeOffer(this.#paxIndex, paxSsr),
  );

  constructor() {
    if (!this.#store.hasOffer()) this.load();
    afterRenderEffect(() => {
      if (this.#store.hasOffer() || this.offer.state() === 'failed')
        this.backButton.emit({ type: 'FORWARD', from: 'PAX' });
    });
  }

  protected load(): void {
    if (this.segment) this.offer.load(this.segment, this.#signature());
  }
}
