/*
 * Lets the traveller try out a filter as a draft and hands it on only when it is saved. The draft
 * starts from the saved choices, the choices component edits it through a two-way binding, and the
 * matching flights and their count follow from it. Resetting empties the draft but leaves the
 * sheet open.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { filterJourneys, type ScheduleFilterItem } from '../rules/journey-filter';
import type { ScheduleJourneyItem } from '../rules/journey-list';
import { BookModalComponent } from '../../search/sheets/book-modal.component';
import { FilterChoicesComponent } from './filter-choices.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

export interface SavedFilter {
  filteredJourney: readonly ScheduleJourneyItem[];
  /**
   * Kept beside the flights so that a later opening can start from the same choices.
   */
  filterSelected: readonly ScheduleFilterItem[];
}

/** The filter on a sheet, with the number of flights left. Closes with "confirm" and a `SavedFilter`. */
@Component({
  selector: 'app-filter-schedule-modal',
  imports: [BookModalComponent, FilterChoicesComponent, IonButton, TranslatePipe],
  template: `
    <app-book-modal hasHandle closeRole="cancel" heading="schedule.filter">
      <div class="page">
        <app-filter-choices [(filterSelected)]="filterSelected" />
      </div>
      <footer>
        <div class="row between">
          <span aria-live="polite">{{
            'schedule.filter.count' | translate: { count: filteredJourney().length }
          }}</span>
          <button type="button" class="link" (click)="filterSelected.set([])">
            {{ 'schedule.filter.reset' | translate }}
          </button>
        </div>
        <ion-button expand="block" (click)="save()">{{ 'button.save' | translate }}</ion-button>
      </footer>
    </app-book-modal>
  `,
})
export class FilterScheduleModalComponent {
  readonly #sheet = inject(OpenSheet);

  /** The whole list of the open direction. */
  readonly availableFlightJourney = input.required<readonly ScheduleJourneyItem[]>();
  readonly filterSaved = input.required<readonly ScheduleFilterItem[]>();

  /**
   * A writable copy: edits leave the input untouched, and a new value of `filterSaved` replaces
   * them.
   */
  protected readonly filterSelected = linkedSignal(() => this.filterSaved());
  /**
   * Filters the whole list each time, not the previous result, so dropping a choice brings its
   * flights back.
   */
  protected readonly filteredJourney = computed(() =>
    filterJourneys(this.availableFlightJourney(), this.filterSelected()),
  );

  /**
   * Both values are read in one synchronous call, so the list matches the choices. An empty result
   * can be saved too.
   */
  protected save(): void {
    const saved: SavedFilter = {
      filteredJourney: this.filteredJourney(),
      filterSelected: this.filterSelected(),
    };
    this.#sheet.close('confirm', saved);
  }
}
