import { Component, inject, input, linkedSignal } from '@angular/core';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { SearchBookComponent } from './form/search-book.component';
import { BookModalComponent } from './sheets/book-modal.component';
import { OpenSheet } from '../../core/overlays/open-sheet';

/**
 * Changes a search on a sheet over its results. It closes with the role "confirm" once the page state holds the
 * new search; until then the old one stays as it is.
 */
@Component({
  selector: 'app-modify-search',
  imports: [BookModalComponent, SearchBookComponent],
  template: `
    <app-book-modal heading="page.book.label.flight_schedule_modify">
      <app-search-book
        class="card"
        [isDuo]="!!search().IsDUO"
        [(requestBooking)]="search"
        (searched)="closeOnSubmit()"
      />
    </app-book-modal>
  `,
  styles: `
    app-search-book {
      margin: var(--s4);
    }
  `,
})
export class ModifySearchComponent {
  readonly #sheet = inject(OpenSheet);

  readonly RequestBooking = input.required<FlightSearchRequest>();
  /** A chat link starts its search by itself, but only once. */
  protected readonly search = linkedSignal(() => ({ ...this.RequestBooking(), isFromChatbot: false }));

  protected closeOnSubmit(): void {
    this.#sheet.close('confirm');
  }
}
