/*
 * Shows one slider per course and passes each tapped dish straight to the shared DiningStore,
 * where it takes the place of the passenger's earlier dish of that course. The tray therefore
 * changes before Select is pressed: Select only checks that it is full, and going back keeps what
 * was picked so far. Both ways out emit the same event, which takes the host back to the package
 * page.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Overlays } from '../../../core/overlays/overlays.service';
import { trail } from '../../../shared/header/trails';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { DiningStore } from './dining.store';
import { DishSliderComponent } from './dish-slider.component';
import { PackageBandComponent } from './package-band.component';
import { courses, type Dish, dishOf, slidesOf } from './tray';

/** The menu, to choose one dish of each course. */
@Component({
  selector: 'app-dex-meal',
  imports: [DishSliderComponent, IonButton, IonFooter, PackageBandComponent, StepPageComponent],
  template: `
    <app-step-page pageTitle="Dining Experience" [trail]="trail" (back)="leave()">
      <app-package-band />
      @for (course of courses; track course.category) {
        <app-dish-slider
          [label]="course.label"
          [slides]="course.slides"
          [selected]="getSelected(course.category)"
          (chosen)="store.selectMenuMeal($event)"
        />
      }
      <ion-footer>
        <div class="foot">
          <ion-button expand="block" (click)="select()">Select</ion-button>
        </div>
      </ion-footer>
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class DexMealComponent {
  readonly #overlays = inject(Overlays);
  protected readonly store = inject(DiningStore);

  readonly backButton = output<AddOnStepEvent>();

  protected readonly trail = trail('booking', 'Extra');
  /**
   * Must stay below the store field, which it reads while the component is created. A course that
   * the menu lacks gets an empty list of slides.
   */
  protected readonly courses = courses.map((course) => ({
    ...course,
    slides: slidesOf(this.store.dexMenu, course.category),
  }));

  protected getSelected(category: string): Dish | undefined {
    return dishOf(this.store.mealCategoriesSelected(), category);
  }

  protected async select(): Promise<void> {
    // withDish leaves one entry per category, so picking twice in one course still counts once:
    // with two courses filled, 2 >= 3 fails and the notice appears.
    if (this.store.mealCategoriesSelected().length >= courses.length) return this.leave();
    await this.#overlays.inform('Please select one meal in all categories', {
      header: 'Information',
      buttons: ['dialog.logout.button.yes'],
    });
  }

  protected leave(): void {
    // MEALS is this step's key in the host's BACK table; the page itself is called MEALDEX there.
    this.backButton.emit({ type: 'BACK', from: 'MEALS' });
  }
}
