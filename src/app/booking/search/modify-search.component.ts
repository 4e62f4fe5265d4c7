import { Component, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OpenSheet } from '../../core/overlays/open-sheet';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { SearchBookComponent } from './form/search-book.component';
import { provideSearchForm, SearchFormStore } from './form/search-form.store';
import { BookModalComponent } from './sheets/book-modal.component';

/**
 * Changes a search on a sheet over its results. It closes with the role "confirm" once the page state holds the
 * new search; until then the old one stays as it is.
 */
@Component({
  selector: 'app-modify-search',
  imports: [BookModalComponent, SearchBookComponent],
  providers: [provideSearchForm()],
  template: `
    <app-book-modal hasHandle heading="page.book.label.flight_schedule_modify">
      <app-search-book class="card" />
    </app-book-modal>
  `,
  styles: `
    app-search-book {
      margin: var(--s4);
    }
  `,
})
export class ModifySearchComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);
  readonly #form = inject(SearchFormStore);

  readonly RequestBooking = input.required<FlightSearchRequest>();

  constructor() {
    this.#form.onSearch.pipe(takeUntilDestroyed()).subscribe(() => this.#closeOnSubmit());
  }

  ngOnInit(): void {
    const search = this.RequestBooking();
    this.#form.start(search, !!search.IsDUO);
  }

  /** Keeps a search that arrives while the sheet is closing from replacing that of the results behind it. */
  ionViewWillLeave(): void {
    this.#form.close();
  }

  #closeOnSubmit(): void {
    this.#sheet.close('confirm', {});
  }
}
