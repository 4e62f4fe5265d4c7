import { Component, inject, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageTypeEnum } from '../../../core/constants/enums';
import { CredentialsService } from '../../../core/session/credentials.service';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { MealHeaderComponent } from './meal-header.component';
import { injectMealOffer } from './meal-offer';
import { MealStore } from './meal.store';

/** The wait for a segment's meals. It leads on by itself when they are there. */
@Component({
  selector: 'app-meal-pax',
  imports: [EmptyScreenComponent, IonContent, LoaderComponent, LoadFailedComponent, MealHeaderComponent],
  template: `
    <app-meal-header (closed)="backButton.emit({ type: 'BACK', from: 'PAX' })" />
    <ion-content>
      <div class="page">
        @if (!segment) {
          <div class="card"><app-comps-empty-screen isEmpty [type]="noMeals" /></div>
        } @else if (offer.state() === 'failed') {
          <app-load-failed (retry)="load()" />
        } @else {
          <app-comps-loader isLoading color="primary" />
        }
      </div>
    </ion-content>
  `,
  styles: 'app-comps-loader { justify-self: center; margin-top: 20vh }',
  host: { class: 'screen' },
})
export class MealPaxComponent {
  readonly #store = inject(MealStore);
  readonly #credentials = inject(CredentialsService);

  readonly backButton = output<AddOnStepEvent>();

  protected readonly noMeals = PageTypeEnum.MEALS_EMPTY;
  /** Missing when the flow was opened on a return that is closed. */
  protected readonly segment = this.#store.walk.stop()?.segment;
  protected readonly offer = injectMealOffer((paxSsr) => {
    this.#store.paxSsr.set(paxSsr);
    this.backButton.emit({ type: 'FORWARD', from: 'PAX' });
  });

  constructor() {
    this.load();
  }

  protected load(): void {
    const { credentialsb2c, credentials } = this.#credentials;
    if (this.segment) this.offer.load(this.segment, (credentialsb2c ?? credentials)?.navitaire_token ?? '');
  }
}
