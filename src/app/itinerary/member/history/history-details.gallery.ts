import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { RouteLineComponent } from '../../../shared/route-line.component';
import { HistoryDetails } from './history-details';
import { nonstop, withChange } from './sample-journeys';

export const visitor = 'member';

/** A journey with a change opens its flights, one without opens its passengers. */
@Component({
  selector: 'app-history-details-gallery',
  imports: [IonContent, RouteLineComponent],
  template: `
    <ion-content>
      <div class="page">
        <h1>History details</h1>
        @for (journey of journeys; track $index) {
          <button type="button" class="card" (click)="pages.details(journey)">
            <app-route-line
              [from]="journey.depStation"
              [to]="journey.arrStation"
              [below]="journey.flightNo"
            />
          </button>
        }
      </div>
    </ion-content>
  `,
})
export default class HistoryDetailsGallery {
  protected readonly pages = inject(HistoryDetails);
  protected readonly journeys = [withChange, nonstop];
}
