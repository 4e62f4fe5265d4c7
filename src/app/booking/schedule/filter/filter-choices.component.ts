/*
 * Offers the filter choices as groups of checkboxes and keeps the ticked ones in a two-way model
 * shared with the parent. A tap produces a new list, which ticks the boxes again through the
 * binding. Filtering the flights is left to whoever reads the model.
 */
import { Component, model } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { scheduleFilter, type ScheduleFilterItem } from '../rules/journey-filter';

/**
 * Built once, when the module loads, and shown in this order. A choice whose group has none of
 * these names wouldn't appear.
 */
const groups = [
  { name: 'transit', title: 'schedule.filter.transit' },
  { name: 'depart', title: 'filter_schedule.depart' },
  { name: 'arrival', title: 'filter_schedule.arrive' },
].map((group) => ({ ...group, choices: scheduleFilter.filter((choice) => choice.group === group.name) }));

/** What flights can be filtered by: their stops, and the parts of the day. */
@Component({
  selector: 'app-filter-choices',
  imports: [IonCheckbox, TranslatePipe],
  template: `
    @for (group of groups; track group.name) {
      <fieldset class="card">
        <legend>{{ group.title | translate }}</legend>
        @for (choice of group.choices; track choice.id) {
          <ion-checkbox
            labelPlacement="end"
            justify="start"
            [checked]="filterSelected().includes(choice)"
            (ionChange)="onFilterSelect(choice)"
          >
            {{ choice.title | translate }}
          </ion-checkbox>
        }
      </fieldset>
    }
  `,
  styles: `
    legend {
      float: left;
      width: 100%;
      margin-bottom: var(--s1);
      font-weight: 700;
    }
    ion-checkbox {
      clear: both;
    }
    /* Dimmed while the filter can't be used. */
    :host-context([inert]) .card > * {
      opacity: 0.5;
    }
  `,
  host: { class: 'stack' },
})
export class FilterChoicesComponent {
  protected readonly groups = groups;

  /**
   * Choices are compared by identity, so the parent must pass the very objects of
   * `scheduleFilter`; equal copies would stay unticked.
   */
  readonly filterSelected = model.required<readonly ScheduleFilterItem[]>();

  protected onFilterSelect(choice: ScheduleFilterItem): void {
    // Returns a new array, because a signal ignores one changed in place. With A selected, tapping
    // B gives A and B, and tapping A then leaves B.
    this.filterSelected.update((selected) =>
      selected.includes(choice) ? selected.filter((one) => one !== choice) : [...selected, choice],
    );
  }
}
