/*
 * Renders rows as form fields in a grid, where rows of half width share a line on wider screens.
 * The record is a signal that belongs to the parent, and the form is built on it. Each row finds
 * its field by name, so that name must exist in the form; it is also put in data-place, by which
 * the sheet finds a field to focus.
 */
import { Component, input, output, type WritableSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonFieldComponent } from '../../../booking/passengers/sheet/person-field.component';
import { draftOf } from '../../../booking/passengers/sheet/person-form';
import type { Person } from '../../../booking/passengers/sheet/situation';
import type { PartyRow } from './party-layout';

/** The fields of the contact, or of one passenger. */
@Component({
  selector: 'app-person-rows',
  imports: [PersonFieldComponent, TranslatePipe],
  template: `
    @for (row of rows(); track row.name) {
      @if (row.above) {
        <p class="s muted">{{ row.above | translate }}</p>
      }
      <app-person-field
        [attr.data-place]="row.name"
        [class.half]="row.width === 'half'"
        [row]="row"
        [field]="fields[row.name]"
        (showCountry)="showCountry.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--s3) var(--s2);
    }
    :host > * {
      grid-column: span 2;
    }
    @media (min-width: 768px) {
      :host > .half {
        grid-column: span 1;
      }
    }
  `,
})
export class PersonRowsComponent {
  readonly record = input.required<WritableSignal<Person>>();
  readonly rows = input.required<readonly PartyRow[]>();
  readonly showCountry = output();

  /**
   * The input itself is passed, not its value: a required input can't be read yet while the
   * class's fields are initialised.
   */
  protected readonly fields = form(draftOf(this.record));
}
