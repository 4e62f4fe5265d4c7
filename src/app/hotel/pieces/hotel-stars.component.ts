/*
 * Draws a rating as five positions, each filled if its number is at most the rating: 3.5 fills 1
 * to 3, while the label keeps 3.5.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StarComponent } from './star.component';

/** A hotel's stars. Half a star isn't drawn. */
@Component({
  selector: 'app-hotel-stars',
  imports: [StarComponent, TranslatePipe],
  template: `
    <span role="img" [attr.aria-label]="'label.stars' | translate: { count: starRating() }">
      @for (position of [1, 2, 3, 4, 5]; track position) {
        <app-star [index]="position" [selected]="starRating()" />
      }
    </span>
  `,
})
export class HotelStarsComponent {
  /**
   * Above 5, all five stars are filled.
   */
  readonly starRating = input.required<number>();
}
