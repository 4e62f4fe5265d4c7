/*
 * Shows one row of a sheet and ties it to its field in the person's form. The row says which
 * control to use, and the field holds the value as text, which is turned here into what the
 * traveller reads. Text and selects are edited in place and a day comes from a date sheet, but for
 * a country the component only emits an event and leaves the choice to its surroundings.
 */
import { Component, computed, input, output } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../../../core/dates/calendar';
import { injectSheets } from '../../../core/overlays/sheets';
import { getCountryName, getCountryNameCode } from '../../../shared/countries/country-lookups';
import { FieldDirective } from '../../../shared/forms/field.directive';
import { injectFieldTexts } from '../../../shared/forms/field-texts';
import { PickerFieldComponent } from '../../../shared/forms/picker-field.component';
import { NumberOnlyDirective } from './number-only.directive';
import type { DateControl, FieldRow } from './rows';

/**
 * The keys are the text controls that a row can name. Digits use "tel" and not "number", because
 * the number-only directive puts the cursor back with setSelectionRange, which browsers refuse on
 * number inputs.
 */
const keyboards = {
  name: { takes: 'text', type: 'text', inputmode: 'text', autocapitalize: 'words' },
  code: { takes: 'code', type: 'text', inputmode: 'text', autocapitalize: 'characters' },
  email: { takes: 'text', type: 'email', inputmode: 'email', autocapitalize: 'off' },
  digits: { takes: 'number', type: 'tel', inputmode: 'numeric', autocapitalize: 'off' },
} as const;

/** One field of a person's sheet, as its row describes it. */
@Component({
  selector: 'app-person-field',
  imports: [
    FieldDirective,
    FormField,
    IonInput,
    IonSelect,
    IonSelectOption,
    NumberOnlyDirective,
    PickerFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './person-field.component.html',
  styles: `
    :host {
      display: block;
    }
    .field {
      overflow-wrap: anywhere;
    }
  `,
})
export class PersonFieldComponent {
  readonly #sheets = injectSheets();

  readonly row = input.required<FieldRow>();
  readonly field = input.required<FieldTree<string>>();
  /** Whether a locked field can be changed in the member's profile. */
  readonly isFromProfile = input(false);
  /** Emits when a country is to be chosen. The sheet then closes, and its opener shows the list. */
  readonly showCountry = output();

  /**
   * A template sees only members of its class, so the constant is repeated here.
   */
  protected readonly keyboards = keyboards;
  protected readonly texts = injectFieldTexts(
    computed(() => this.row().label),
    computed(() => this.field()()),
  );
  protected readonly label = computed(() => `${this.texts.name()}${this.row().starred ? ' *' : ''}`);

  /** The value as the traveller reads it. */
  protected readonly shown = computed(() => {
    // An empty date stays empty and is not formatted. A select gives only an option's own text:
    // "Mr" reads "Mr.", while an option that has just a label key, or a value not in the list,
    // gives "". What is left after the three checks is a country, where the phone field holds a
    // dialling code and so needs a different lookup.
    const row = this.row();
    const value = this.field()().value();
    if (row.control === 'date') return value && dateTostring(value, row.format);
    if (row.control === 'select') return row.options.find((option) => option.value === value)?.text ?? '';
    if (row.control !== 'country') return value;
    return row.name === 'PhoneNoCode' ? getCountryNameCode(value) : getCountryName(value);
  });

  /**
   * The date sheet is loaded when it is first needed. Only the first ten characters of the value
   * are passed on, so "1991-04-17T00:00:00" opens at "1991-04-17", and an empty value opens at the
   * likely day. Without a last day in the row, the key is left out altogether.
   */
  protected async chooseDay({ label, likely, max }: FieldRow & DateControl): Promise<void> {
    const { value } = this.field()();
    const day = await this.#sheets.ask<string>(
      import('../../../shared/forms/date-sheet.component').then((sheet) => sheet.DateSheetComponent),
      { name: label, day: value().slice(0, 10) || likely, ...(max && { max }) },
      { cssClass: 'fitted' },
    );
    // Closing the sheet without a day leaves the old value in place.
    if (day) value.set(day);
  }
}
