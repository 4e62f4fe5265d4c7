/*
 * Lists the segments found in the page state and stores the chosen one there for the next screen.
 * It doesn't navigate by itself: both the way back and a choice are reported through `backButton`,
 * told apart by the event's type, and the host decides where they lead.
 */
import { Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { FlightBandComponent } from '../frame/steps/flight-band.component';
import { SegmentListComponent } from '../frame/steps/segment-list.component';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { MEAL_SEGMENT, MEAL_SEGMENTS } from './meal-handovers';

/** Lets the traveller choose a segment. The meal flow doesn't need this, since it serves all segments. */
@Component({
  selector: 'app-meal-segment',
  imports: [FlightBandComponent, SegmentListComponent, StepOfferComponent, StepPageComponent, TranslatePipe],
  template: `
    <app-step-page pageTitle="page.meals.title" (back)="backButton.emit({ type: 'BACK', from: 'SEGMENT' })">
      <app-step-offer heading="page.meals.label.pick" picture="/pictures/meal.svg" [hasInfo]="false">
        {{ 'page.manage.label.from' | translate }} idr 50.000
      </app-step-offer>
      <app-segment-list
        multiLegNote="template.empty.mealempty.label.line1"
        [segments]="segments"
        (chosen)="chooseSegment($event)"
      >
        <app-flight-band [segments]="segments" />
      </app-segment-list>
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class MealSegmentComponent {
  readonly #pageState = inject(PageStateService);

  readonly backButton = output<AddOnStepEvent>();

  /**
   * Read once, on creation. A missing hand-over gives an empty list instead of an error.
   */
  protected readonly segments = this.#pageState.read(MEAL_SEGMENTS)?.segments ?? [];

  protected chooseSegment(segment: AddOnSegment): void {
    // Stored before the event, because listeners run during `emit` and may open a screen that
    // reads the segment at once. The key is `segment`, so the list under `segments` isn't
    // overwritten.
    this.#pageState.merge(MEAL_SEGMENT, { segment });
    this.backButton.emit({ type: 'FORWARD', from: 'SEGMENT' });
  }
}
