import { Component } from '@angular/core';

/** The shape of an itinerary that is on its way. */
@Component({
  selector: 'app-itinerary-loading',
  template: `
    @for (cards of columns; track $index) {
      <div class="stack">
        @for (rows of cards; track $index) {
          <div class="card stack">
            <span class="bone heading"></span>
            <span class="bone" [style.height.px]="rows * 56"></span>
          </div>
        }
      </div>
    }
  `,
  styles: '.heading { width: 40% }',
  host: { class: 'page columns', role: 'status', 'aria-label': 'Please wait...' },
})
export class ItineraryLoadingComponent {
  /** How many rows each card is high. */
  protected readonly columns = [[4, 1, 1], [5]];
}
