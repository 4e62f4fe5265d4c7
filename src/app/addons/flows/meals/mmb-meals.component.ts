/*
 * Walks one screen through the trip's flights: the tabs and the button stay, while the body either
 * loads the offer for the selected passenger or lists it. The store is provided here, so its state
 * lives as long as the screen and is shared with the two child components. A save goes from the
 * store into the hub's records, and the step host then decides between the next flight and the
 * end.
 */
import { Component, computed, inject } from '@angular/core';
import { flightHeading } from '../../../shared/passenger-header/passenger-header.component';
import type { PassengerTab } from '../../../shared/passenger-header/passenger-strip.component';
import { fullName, injectIsMember } from '../../../shared/passenger-name';
import { totalOf } from '../../../travel/add-ons/add-on-segment';
import { PassengerPageComponent } from '../frame/passenger-page.component';
import { injectStepHost, walkingTable } from '../frame/steps/step-host';
import { MealListComponent } from './meal-list.component';
import { MealPaxComponent } from './meal-pax.component';
import { MealStore } from './meal.store';

/** Meals for all passengers, flight after flight. The steps change only what is between tabs and button. */
@Component({
  selector: 'app-mmb-meals',
  imports: [MealListComponent, MealPaxComponent, PassengerPageComponent],
  providers: [MealStore],
  template: `
    <app-passenger-page
      [heading]="heading()"
      [tabs]="tabs()"
      [(paxIndex)]="store.paxIndex"
      [slogan]="{ title: 'page.meals.dineshop', text: 'page.meals.description' }"
      [action]="store.walk.isHaveNextFlight() ? 'Next flight' : 'Done'"
      [disabled]="steps.page() !== 'LIST'"
      (closed)="steps.handleBackButton({ type: 'BACK', from: steps.page() })"
      (done)="save()"
    >
      @if (steps.page() === 'LIST' && store.hasOffer()) {
        <app-meal-list />
      } @else {
        <!-- A new instance for each passenger on each flight, to load the right offer. -->
        @for (place of [store.placeOf(store.paxIndex())]; track place) {
          <app-meal-pax (backButton)="steps.handleBackButton($event)" />
        }
      }
    </app-passenger-page>
  `,
  host: { class: 'screen' },
})
export class MmbMealsComponent {
  readonly #isMember = injectIsMember();
  protected readonly store = inject(MealStore);

  /**
   * Starts where an offer is loaded. The walk advances through the callback given to the table,
   * not through `save` itself.
   */
  protected readonly steps = injectStepHost(
    'PAX',
    walkingTable('LIST', () => this.store.walk.moveOn()),
  );

  protected readonly heading = computed(() => {
    const { flights } = this.store.handover;
    const stop = this.store.walk.stop();
    // Without a current stop, the heading gets no flight and an empty route instead of failing.
    const flight = stop && flights[stop.segmentIndex];
    const route = stop?.segment ?? { departure: '', arrival: '' };
    return flightHeading(flight, flight?.classFlight, route);
  });

  /** The tier's discount is only displayed. It doesn't change the prices. */
  protected readonly tabs = computed(() => {
    const discount = this.store.handover.benefitByTier?.pbmDiscount;
    return this.store.passengers().map((passenger, index): PassengerTab => {
      // Built from the same passengers, so there is an entry at each index. Before the airline has
      // answered, it holds the meals already in the records.
      const meals = this.store.selectedPaxMeals()[index]!;
      const price = totalOf(meals);
      // A member whose meals add up to 0 sees no label.
      const isShown = price > 0 && this.#isMember(passenger);
      return {
        name: fullName(passenger),
        choice: `${meals.length} Meals Selected`,
        price,
        benefit: discount ? { text: `Discount ${discount}%`, isShown } : undefined,
      };
    });
  });

  protected save(): void {
    // A second tap may come before the button is disabled, and would skip the next segment.
    if (this.steps.page() !== 'LIST') return;
    // Must come before the step forward: the store writes to the walk's current segment, and after
    // moving on the choices would land on the next one.
    this.store.save();
    this.steps.handleBackButton({ type: 'FORWARD', from: 'LIST' });
  }
}
