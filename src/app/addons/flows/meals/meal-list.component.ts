import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTypeEnum } from '../../../core/constants/enums';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { MealOptionsComponent } from './items/meal-options.component';
import { MealHeaderComponent } from './meal-header.component';
import { MealStore } from './meal.store';

/** The meals of one segment, ticked passenger by passenger and saved for all at once. */
@Component({
  selector: 'app-meal-list',
  imports: [
    EmptyScreenComponent,
    IonButton,
    IonContent,
    IonFooter,
    MealHeaderComponent,
    MealOptionsComponent,
    TranslatePipe,
  ],
  templateUrl: './meal-list.component.html',
  host: { class: 'screen' },
})
export class MealListComponent {
  #isSaved = false;
  protected readonly store = inject(MealStore);

  readonly backButton = output<AddOnStepEvent>();

  protected readonly noMeals = PageTypeEnum.MEALS_EMPTY;

  /** Once: a second tap would meet the next segment, and skip it. */
  protected save(): void {
    if (this.#isSaved) return;
    this.#isSaved = true;
    this.store.save();
    this.backButton.emit({ type: 'FORWARD', from: 'LIST' });
  }
}
