/*
 * Loads the low fares around one journey's date and offers them as cards, of which a tap closes
 * the sheet with that day's date. The inputs form the request, the resource sends it, and the
 * computed cards add the labels that the template draws. A changed request or journey index loads
 * the days again. Placeholders stand in while loading, and a short text appears when no days came
 * or the request failed.
 */
import { Component, computed, inject, input, numberAttribute } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { dateTostring } from '../../../core/dates/calendar';
import { I18nService } from '../../../core/texts/i18n.service';
import { PriceComponent } from '../../../shared/price.component';
import { BookingService } from '../../../api/booking.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { lowFareDays, lowFareRequest } from '../rules/low-fares';
import { BookModalComponent } from '../../search/sheets/book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/** The sheet's inputs. */
export type DataChangeDate = {
  /**
   * May arrive as text such as '0'; the component's input turns it into a number, without which
   * the strict comparison with 0 would take '0' for the return.
   */
  IdxSchedule: number | string;
  Request: FlightSearchRequest;
  FinalTax: number;
};

/**
 * The day before, the day itself and the day after. Open it with `cssClass: 'fitted'`; it closes with the role
 * "confirm" and the chosen day.
 */
@Component({
  selector: 'app-schedule-other-date',
  imports: [BookModalComponent, PriceComponent, TranslatePipe],
  template: `
    <app-book-modal hasHandle heading="schedule.dates">
      <div class="days" role="status">
        @for (day of cards(); track day.date) {
          <button type="button" class="card center" [disabled]="!day.canSelect" (click)="choose(day.date)">
            <small>{{ day.weekday }}</small>
            <b>{{ day.label }}</b>
            <span class="rule">
              @if (day.amount !== undefined) {
                <app-price size="small" [amount]="day.amount" />
              }
            </span>
          </button>
        } @empty {
          @if (days.isLoading()) {
            @for (day of [1, 2, 3]; track day) {
              <i class="card bone"></i>
            }
          } @else {
            <p class="muted">{{ 'schedule.dates.none' | translate }}</p>
          }
        }
      </div>
    </app-book-modal>
  `,
  styles: `
    .days {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(96px, 1fr));
      gap: var(--s2);
      padding: var(--s4);
    }
    .card {
      min-height: 124px;
      padding: var(--s3) var(--s1);
    }
    .card > * {
      display: block;
    }
    .card:disabled {
      opacity: 0.5;
    }
  `,
})
export class ScheduleOtherDateComponent {
  readonly #booking = inject(BookingService);
  readonly #sheet = inject(OpenSheet);
  readonly #i18n = inject(I18nService);

  /** The open journey: 0 is the departure. */
  readonly IdxSchedule = input.required({ transform: numberAttribute });
  readonly Request = input.required<FlightSearchRequest>();
  /** The open direction's tax for one passenger. Not used, since the days' amounts already include it. */
  readonly FinalTax = input(0);

  /**
   * Signals read in params are tracked, so a new value starts a new load and drops the one still
   * running.
   */
  protected readonly days = rxResource({
    // The flag is true for any index but 0. With a trip out today and back in five days, index 0
    // asks for the days from yesterday to tomorrow, and index 1 for days 4 to 6 from now.
    params: () => lowFareRequest(this.Request(), this.IdxSchedule() !== 0),
    stream: ({ params }) => this.#booking.GetLowFareAvailability(params).pipe(map(lowFareDays)),
  });
  protected readonly cards = computed(() =>
    (this.days.hasValue() ? this.days.value() : []).map((day) => ({
      ...day,
      weekday: dateTostring(day.date, 'ddd', this.#i18n.language),
      label: dateTostring(day.date, 'DD MMM', this.#i18n.language),
    })),
  );

  /**
   * Answers with the day's own date string, not the shortened label, which lacks the year. Days
   * that can't be selected don't get here, as their buttons are disabled.
   */
  protected choose(date: string): void {
    this.#sheet.close('confirm', date);
  }
}
