import { Component, computed, input } from '@angular/core';
import { dateTostring } from '../../core/dates/calendar';
import { PriceComponent } from '../../shared/price.component';
import type { HotelBookingState } from '../booking-state';

/** The summary of a hotel booking as far as it is complete, below the host's own content. */
@Component({
  selector: 'app-review-grid',
  imports: [PriceComponent],
  templateUrl: './review-grid.component.html',
  styleUrl: './review-grid.component.css',
  host: { lang: 'en' },
})
export class ReviewGridComponent {
  readonly dataHotel = input.required<HotelBookingState>();
  /** Whether the host shows the order itself. */
  readonly hidesOrder = input(false);

  protected readonly request = computed(() => this.dataHotel().RequestBookingHotel);
  protected readonly room = computed(() => this.dataHotel().RoomChoosen);
  protected readonly days = computed(() =>
    [
      { label: 'Check-In', day: this.request().StartDate },
      { label: 'Check-Out', day: this.request().ReturnDate },
    ].map(({ label, day }) => ({
      label,
      day: dateTostring(day, 'D MMM YYYY', 'en'),
      // The no-break spaces let a narrow column wrap only after the weekday.
      hours: `${dateTostring(day, 'ddd', 'en')}, 14:00\u00a0-\u00a023:00`,
    })),
  );
  protected readonly features = computed(() => {
    const room = this.room();
    return [
      room?.bedType,
      room?.roomSize,
      room?.wifi && 'Wifi',
      room?.breakfast ? 'Breakfast' : 'Breakfast not included',
    ].filter(Boolean);
  });
}
