import { afterRenderEffect, Component, inject, output } from '@angular/core';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { injectSegmentOffer } from '../frame/segment-offer';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { injectTripSignature } from '../frame/trip-signature';
import { MealListComponent } from './meal-list.component';
import { MealStore } from './meal.store';

/** The wait for the selected passenger's meals on a segment. It leads on by itself, also when they don't come. */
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

  /** Missing when the flow was opened on a return that is closed: the list then says that there are no meals. */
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
