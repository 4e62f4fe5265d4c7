/*
 * Translates the meal store into the data of the shared passenger header. The segment and the
 * chosen meals flow down through a computed, a tab change is written straight to the store's
 * `paxIndex`, and closing is left to the parent.
 */
import { Component, computed, inject, output } from '@angular/core';
import {
  MmbHeaderPaxComponent,
  type PaxHeaderData,
} from '../../../shared/passenger-header/mmb-header-pax.component';
import { MealStore } from './meal.store';

/** The flight in hand and a tab for each passenger. It stands while an offer loads too, so nothing jumps. */
@Component({
  selector: 'app-meal-header',
  imports: [MmbHeaderPaxComponent],
  template: `
    <app-mmbheader-pax
      [dataHeader]="dataHeader()"
      [selectedJourney]="store.handover.keySelected[store.walk.stop()?.journeyIndex ?? 0]"
      [paxIndex]="store.paxIndex()"
      [benefitValue]="store.handover.benefitByTier?.pbmDiscount ?? 0"
      (onChangePax)="store.paxIndex.set($event)"
      (backButton)="closed.emit()"
    />
  `,
})
export class MealHeaderComponent {
  protected readonly store = inject(MealStore);

  readonly closed = output();

  /**
   * Two meals of 50000 and 30000 give "2 Meals Selected" and a total of 80000. No meals give a
   * total of 0 and hide the benefit.
   */
  protected readonly dataHeader = computed((): PaxHeaderData => {
    // Without a current stop, the header gets blank places and no passengers instead of failing.
    const { departure = '', arrival = '', passenggers = [] } = this.store.walk.stop()?.segment ?? {};
    return {
      departure,
      arrival,
      bundlingName: this.store.handover.requestBooking.flightTypeBundlingName,
      passengers: passenggers,
      selectedPaxInfo: this.store.selectedPaxMeals().map((meals) => ({
        names: [`${meals.length} Meals Selected`],
        totalPrice: meals.reduce((sum, { totalPrice }) => sum + totalPrice, 0),
        hidesBenefit: !meals.length,
      })),
    };
  });
}
