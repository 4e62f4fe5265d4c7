/*
 * Shows what the store offers at the moment: a notice with the held meals, if there are some, and
 * then either the options or an empty screen. Ticks make a round trip, as a change goes to the
 * store's `tick` and the grid is bound to the store's `ticked`.
 */
import { Component, inject } from '@angular/core';
import { PageTypeEnum } from '../../../core/constants/enums';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { HeldLabelComponent } from '../frame/held-label.component';
import { MealOptionsComponent } from './items/meal-options.component';
import { MealStore } from './meal.store';

/** The meals that the selected passenger can still choose on the current segment. */
@Component({
  selector: 'app-meal-list',
  imports: [EmptyScreenComponent, HeldLabelComponent, MealOptionsComponent],
  template: `
    @if (store.heldMeals().length) {
      <p class="notice">
        <span
          ><app-held-label />: <b>{{ store.heldMeals().join(', ') }}</b></span
        >
      </p>
    }
    @if (store.listMeal().length) {
      <app-meal-options
        sign="+"
        [options]="store.listMeal()"
        [ticked]="store.ticked()"
        (tickedChange)="store.tick($event)"
      />
    } @else {
      <div class="card"><app-comps-empty-screen isEmpty [type]="noMeals" /></div>
    }
  `,
  host: { class: 'stack' },
})
export class MealListComponent {
  /**
   * The component keeps no selection of its own, so it has nothing to reset when the store
   * changes.
   */
  protected readonly store = inject(MealStore);
  /**
   * A field, because a template can't reach an imported enum.
   */
  protected readonly noMeals = PageTypeEnum.MEALS_EMPTY;
}
