import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeaderComponent } from '../../../../shared/header/page-header.component';
import { trail } from '../../../../shared/header/trails';

/** The screen of one step: a header, a column of cards, and perhaps an `ion-footer`, placed inside. */
@Component({
  selector: 'app-step-page',
  imports: [IonContent, PageHeaderComponent],
  template: `
    <app-page-header [pageTitle]="pageTitle()" [trail]="trail()" (back)="back.emit()" />
    <ion-content>
      <div class="page"><ng-content /></div>
    </ion-content>
    <ng-content select="ion-footer" />
  `,
  host: { class: 'screen' },
})
export class StepPageComponent {
  /** A key, or a text as it is. */
  readonly pageTitle = input.required<string>();
  readonly trail = input(trail('managing', 'Extra'));
  readonly back = output();
}
