/*
 * Lists the flights of a trip as buttons and hands the chosen one to the host through `forward`.
 * The rows come from `segmentRows`, and one request per flight asks whether it has been rated.
 * Answers arrive independently and add to `rated`, which disables the row in question. A tap sets
 * `chosen`, which marks the row as pressed and enables the button below.
 */
import { Component, computed, DestroyRef, inject, input, type OnInit, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { nullOnFailure } from '../../api/failures';
import { dateTostring } from '../../core/dates/calendar';
import { PictureComponent } from '../../shared/picture.component';
import { type RatedSegment, type RatedTrip, segmentRows } from './trip-rating';

/** The flights of a trip, of which one that was flown and isn't rated yet can be chosen. */
@Component({
  selector: 'app-flight-choice',
  imports: [IonButton, PictureComponent],
  template: `
    @for (row of sgt(); track $index) {
      <button
        type="button"
        class="card row"
        [attr.aria-pressed]="row.flight === chosen()"
        [disabled]="!row.isFlown || rated().includes(row.flight)"
        (click)="chosen.set(row.flight)"
      >
        <app-picture path="public/assets/imgs/skyvale-logo.png" alt="" [width]="81" [height]="20" />
        <span class="grow end">
          <b translate="no">{{ row.flight.Departure }} to {{ row.flight.Arrival }}</b>
          <span class="s muted"> {{ write(row.flight.STD, 'DD MMM YYYY - HH:mm', 'en') }}</span>
        </span>
      </button>
    }
    <ion-button expand="block" [disabled]="!chosen()" (click)="forward.emit(chosen()!)">Rate Now</ion-button>
  `,
  styles: `
    .card {
      display: flex;
      border: 1px solid var(--line);
      box-shadow: none;
    }
    .card:disabled {
      opacity: 0.2;
      cursor: default;
    }
    b {
      display: block;
      font-size: var(--t-l);
    }
  `,
  host: { lang: 'en' },
})
export class FlightChoiceComponent implements OnInit {
  readonly #bookings = inject(BookingFromRecordLocatorService);
  /**
   * Passed to `takeUntilDestroyed` explicitly, because `ngOnInit` is no injection context.
   */
  readonly #life = inject(DestroyRef);

  readonly trip = input.required<RatedTrip>();
  readonly forward = output<RatedSegment>();

  /**
   * Computed, so the rows keep the same flight objects as long as the trip doesn't change. The
   * template compares flights by identity, both for the pressed row and for the rated ones.
   */
  protected readonly sgt = computed(() => segmentRows(this.trip()));
  protected readonly rated = signal<readonly RatedSegment[]>([]);
  /**
   * Undefined until a row is tapped. The button is disabled for as long, which is what makes the
   * `!` in its click handler hold.
   */
  protected readonly chosen = signal<RatedSegment | undefined>(undefined);
  protected readonly write = dateTostring;

  /** Doesn't delay the choice: a flight counts as unrated until the airline says otherwise. */
  ngOnInit(): void {
    // Runs in `ngOnInit` since a required input can't be read in the constructor. The requests
    // don't wait for each other, and flights not flown yet are asked about too.
    for (const { flight } of this.sgt())
      this.#bookings
        .getRateTrips(this.trip().recordLocator, flight.Departure, flight.Arrival)
        .pipe(nullOnFailure(), takeUntilDestroyed(this.#life))
        .subscribe((ratings) => {
          // Neither a null nor an empty list marks the flight, so it stays open to choice after a
          // failed request. The new array is needed for the signal to notify the template, and
          // building it from the current value keeps the answers that came earlier.
          if (ratings?.length) this.rated.update((rated) => [...rated, flight]);
        });
  }
}
