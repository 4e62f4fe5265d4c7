import { booleanAttribute, Component, input, signal } from '@angular/core';
import { type FieldTree, form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { FieldDirective } from '../../shared/forms/field.directive';

/** In the letter case in which they were typed, which the look-up ignores. */
export interface AddTripPayload {
  pnr: string;
  lastname: string;
}

export const nothingTyped: AddTripPayload = { pnr: '', lastname: '' };

/** Creates the form for the two fields. Both are required. */
export function bookingCodeForm(
  send: (typed: AddTripPayload) => void | Promise<void>,
  entry = signal(nothingTyped),
): FieldTree<AddTripPayload> {
  return form(
    entry,
    (fields) => {
      required(fields.pnr);
      required(fields.lastname);
    },
    { submission: { action: async (fields) => send(fields().value()) } },
  );
}

/** The fields of every look-up: a booking's code, and the last name of somebody on it. */
@Component({
  selector: 'app-booking-code-fields',
  imports: [FieldDirective, FormField, IonInput],
  template: `
    <ion-input
      appField="Booking Code"
      takes="bookingCode"
      autocapitalize="characters"
      enterkeyhint="next"
      [attr.id]="withIds() ? 'pnr' : null"
      [formField]="fields().pnr"
    />
    <ion-input
      appField="Last Name"
      autocapitalize="words"
      autocomplete="family-name"
      enterkeyhint="search"
      [attr.id]="withIds() ? 'lastname' : null"
      [formField]="fields().lastname"
    />
  `,
  host: { class: 'stack' },
})
export class BookingCodeFieldsComponent {
  readonly fields = input.required<FieldTree<AddTripPayload>>();
  /** Adds ids, which only one page may have: pages below others stay in the document. */
  readonly withIds = input(false, { transform: booleanAttribute });
}
