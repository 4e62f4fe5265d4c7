/*
 * Puts a select for the country beside an input for the number, each bound to a form field of the
 * caller, who thus gets two separate values. Neither changes the other: choosing another country
 * leaves the typed number as it is.
 */
import { Component, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import type { CountryRecord } from 'contract/common';
import { FieldDirective } from './field.directive';

/** A mobile phone's country, one of those that the airline lists, and its number there. */
@Component({
  selector: 'app-phone-fields',
  imports: [FieldDirective, FormField, IonInput, IonSelect, IonSelectOption, TranslatePipe],
  template: `
    <ion-select
      appField="Country code"
      interface="action-sheet"
      [placeholder]="'page.register.label.area' | translate"
      [formField]="country()"
    >
      @for (country of countries(); track country.countryCode) {
        <ion-select-option [value]="country.countryCode">{{ country.name }}</ion-select-option>
      }
    </ion-select>
    <ion-input
      appField="page.register.label.phone"
      takes="number"
      type="tel"
      inputmode="numeric"
      autocomplete="tel-national"
      enterkeyhint="done"
      [placeholder]="'page.register.label.phonenumber' | translate"
      [formField]="number()"
    />
  `,
  host: { class: 'fields' },
})
export class PhoneFieldsComponent {
  /**
   * Each `countryCode` is both the value of an option and its identity in the loop, so it has to
   * be unique in the list.
   */
  readonly countries = input.required<readonly CountryRecord[]>();
  /** Holds the `countryCode`. */
  readonly country = input.required<FieldTree<string>>();
  /**
   * Gets the number without its punctuation: '+62 (812) 3456.7890' becomes '+6281234567890'. The
   * country's code is still in it if it was typed.
   */
  readonly number = input.required<FieldTree<string>>();
}
