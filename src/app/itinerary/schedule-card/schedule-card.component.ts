/*
 * Draws one flight of a booking: its cities, a route line with times and date and, for tracking,
 * the flight number with a hint to go on. The type and the schedule meet in one computed value,
 * which yields a flight only for a type that has a layout. The template hangs on that value, so
 * without it the host element stays empty. Nothing is emitted.
 */
import { Component, computed, input } from '@angular/core';
import type { FlightScheduleEntry } from 'contract/trips';
import arrowForwardCircle from 'ionicons/svg/arrow-forward-circle.svg' with { loader: 'text' };
import { ScheduleTypeEnum } from '../../core/constants/enums';
import { dateTostring } from '../../core/dates/calendar';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { RouteLineComponent } from '../../shared/route-line.component';

const { BOARDINGPASS, TRACKING } = ScheduleTypeEnum;
/**
 * Types that are drawn at all. A type missing here shows nothing, even with a schedule.
 */
const layouts: readonly ScheduleTypeEnum[] = [BOARDINGPASS, TRACKING];

/** One flight of a booking, inside a card or a button of its host, which handles the taps. */
@Component({
  selector: 'app-comps-schedule',
  imports: [IconComponent, RouteLineComponent],
  template: `
    @if (flight(); as flight) {
      <div class="row between cities">
        <b>{{ flight.depCity }}</b>
        <b class="end">{{ flight.arrCity }}</b>
      </div>
      <app-route-line
        [from]="flight.depStation"
        [to]="flight.arrStation"
        [departure]="flight.deptime"
        [arrival]="flight.arrTime"
        [above]="write(flight.flightDate, 'DD MMM YYYY', 'en')"
      />
      @if (type() === types.TRACKING) {
        <div class="row between">
          <span class="badge" translate="no">{{ flight.flightNo }}</span>
          <span class="row green" lang="en">Tracking <app-icon name="arrow-forward-circle" /></span>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s2);
      width: 100%;
    }
    .cities {
      align-items: start;
      color: var(--ink-2);
      font-size: var(--t-s);
    }
    b {
      font-weight: 600;
    }
    .green {
      color: var(--green-700);
      font-size: var(--t-s);
      font-weight: 650;
    }
    app-icon {
      font-size: 1.25rem;
    }
  `,
})
export class HistoriesFlight {
  readonly schedule = input<FlightScheduleEntry>();
  readonly type = input.required<ScheduleTypeEnum>();

  protected readonly types = ScheduleTypeEnum;
  /**
   * A template reaches only members of its class, hence this field and the one above.
   */
  protected readonly write = dateTostring;
  /**
   * TRACKING with a schedule gives that schedule; another type, or a schedule not yet set, gives
   * undefined.
   */
  protected readonly flight = computed(() => (layouts.includes(this.type()) ? this.schedule() : undefined));

  constructor() {
    addIcons({ arrowForwardCircle });
  }
}
