import { Component, inject } from '@angular/core';
import { injectStepHost, walkingTable } from '../frame/steps/step-host';
import { MealListComponent } from './meal-list.component';
import { MealPaxComponent } from './meal-pax.component';
import { MealStore } from './meal.store';

/** Meals for everybody, flight after flight. */
@Component({
  selector: 'app-mmb-meals',
  imports: [MealListComponent, MealPaxComponent],
  providers: [MealStore],
  template: `
    @if (steps.page() === 'PAX') {
      <app-meal-pax (backButton)="steps.handleBackButton($event)" />
    } @else {
      <app-meal-list (backButton)="steps.handleBackButton($event)" />
    }
  `,
  host: { class: 'screen' },
})
export class MmbMealsComponent {
  readonly #walk = inject(MealStore).walk;

  protected readonly steps = injectStepHost(
    'PAX',
    walkingTable('LIST', () => this.#walk.moveOn()),
  );
}
