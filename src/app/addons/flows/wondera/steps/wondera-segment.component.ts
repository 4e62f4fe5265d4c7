/*
 * Lets the traveller choose the segment to buy surprises for, when the trip has more than one. The
 * choice goes into the shared `SurpriseSteps`, where it also makes the stock load again for the
 * new segment and so updates the lowest price.
 */
import { Component, inject, output } from '@angular/core';
import type { AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import { FlightBandComponent } from '../../frame/steps/flight-band.component';
import { SegmentListComponent } from '../../frame/steps/segment-list.component';
import type { AddOnStepEvent } from '../../frame/steps/step-host';
import { StepPageComponent } from '../../frame/steps/step-page.component';
import { SurpriseSteps } from './surprise-steps.store';
import { WonderaOfferComponent } from './wondera-offer.component';

/**
 * `WonderaStepsComponent` uses this selector exactly as it is spelled here, so the two must change
 * together.
 */
@Component({
  selector: 'app-wonerda-segment',
  imports: [FlightBandComponent, SegmentListComponent, StepPageComponent, WonderaOfferComponent],
  template: `
    <app-step-page pageTitle="Wondera" (back)="backButton.emit({ type: 'BACK', from: 'SEGMENT' })">
      <app-wondera-offer />
      <app-segment-list
        multiLegNote="surprise.multi_leg"
        [segments]="steps.segments"
        (chosen)="chooseSegment($event)"
      >
        <app-flight-band [segments]="steps.segments" />
      </app-segment-list>
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class WonderaSegmentComponent {
  protected readonly steps = inject(SurpriseSteps);
  readonly backButton = output<AddOnStepEvent>();

  protected chooseSegment(segment: AddOnSegment): void {
    // Set before the event goes out, since the passenger step builds its rows from the segment as
    // soon as it is created.
    this.steps.segment.set(segment);
    this.backButton.emit({ type: 'FORWARD', from: 'SEGMENT' });
  }
}
