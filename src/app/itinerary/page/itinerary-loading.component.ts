import { Component } from '@angular/core';

/** The placeholder for an itinerary that is loading. */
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
  /** The height of each card, in rows. */
  protected readonly columns = [[4, 1, 1], [5]];
}
