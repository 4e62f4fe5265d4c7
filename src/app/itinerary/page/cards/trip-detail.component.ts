/*
 * Shows the trip's title as the row of a fold, and below it each journey with its cities, line and
 * flight number. The parent supplies both inputs and hears back through one output: a tap on a
 * journey's button emits its place in the list, and opening the details is left to the parent.
 */
import { Component, input, output } from '@angular/core';
import type { FlightScheduleEntry } from 'contract/trips';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import arrowForwardCircle from 'ionicons/svg/arrow-forward-circle.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { FoldComponent } from '../../../shared/fold.component';
import type { TripTitle } from '../itinerary';
import { JourneyLineComponent } from './journey-line.component';

/** The trip in a row, which unfolds into its journeys. */
@Component({
  selector: 'app-trip-detail',
  imports: [FoldComponent, IconComponent, JourneyLineComponent],
  template: `
    <app-fold>
      <span slot="row" class="tile">
        <span class="pic"><app-icon name="airplane-outline" /></span>
        <span>
          <b>{{ trip().journey }}</b>
          <span class="s muted kind">{{ trip().kind }}</span>
        </span>
      </span>
      @for (journey of schedules(); track $index) {
        <div class="journey">
          <div class="row between s muted cities">
            <span>{{ journey.depCity }}</span>
            <span class="end">{{ journey.arrCity }}</span>
          </div>
          <app-journey-line [journey]="journey" />
          <div class="row between">
            <b class="s flights" translate="no">{{ journey.flightNo }}</b>
            <button type="button" class="link" (click)="details.emit($index)">
              Details <span class="for-readers" translate="no">{{ journey.flightNo }}</span>
              <app-icon name="arrow-forward-circle" />
            </button>
          </div>
        </div>
      }
    </app-fold>
  `,
  styles: `
    .kind {
      display: block;
    }
    .journey {
      position: relative;
      padding-top: var(--s3);
      border-top: 1px solid var(--line);
    }
    .cities {
      align-items: start;
      margin-bottom: var(--s2);
    }
    .flights {
      color: var(--green-700);
    }
  `,
})
export class TripDetailComponent {
  /**
   * Fills only the folded row. It is independent of the schedules, so the parent has to keep the
   * two in step.
   */
  readonly trip = input.required<TripTitle>();
  /**
   * The template's $index is what details emits, 1 for the second journey. The parent must look
   * that number up in a list of the same order.
   */
  readonly schedules = input.required<FlightScheduleEntry[]>();
  /** Emits the index of the journey whose details are wanted. */
  readonly details = output<number>();

  constructor() {
    // The template names these icons in kebab case, so arrowForwardCircle appears there as
    // "arrow-forward-circle".
    addIcons({ airplaneOutline, arrowForwardCircle });
  }
}
