import { Component, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { BnvClaim } from 'contract/promo';
import { BookModalComponent } from '../../../booking/search/sheets/book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { FestivalSearchComponent } from '../search/festival-search.component';
import { FestivalSearchStore, provideFestivalSearch } from '../search/festival-search.store';

/**
 * A sheet for another search, opened from an empty list. Closes with the role "confirm" once the new flights
 * are in the page state.
 */
@Component({
  selector: 'app-modify-bnv',
  imports: [BookModalComponent, FestivalSearchComponent],
  providers: [provideFestivalSearch()],
  template: `
    <app-book-modal heading="schedule.modify">
      <div class="page"><app-festival-search class="card" /></div>
    </app-book-modal>
  `,
})
export class ModifyBnvComponent implements OnInit {
  readonly #form = inject(FestivalSearchStore);

  readonly claim = input.required<BnvClaim>();

  constructor() {
    const sheet = inject(OpenSheet);
    this.#form.onSearch.pipe(takeUntilDestroyed()).subscribe(() => sheet.close('confirm'));
  }

  ngOnInit(): void {
    this.#form.start(this.claim());
  }

  /** Keeps the list's flights, even if new ones arrive while the sheet slides away. */
  ionViewWillLeave(): void {
    this.#form.close();
  }
}
