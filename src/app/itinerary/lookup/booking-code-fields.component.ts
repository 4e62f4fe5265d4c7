import { booleanAttribute, Component, input, signal } from '@angular/core';
import { type FieldTree, form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { FieldDirective } from '../../shared/forms/field.directive';

/** Both as they were typed: letter case and blanks are the look-up's business. */
export interface AddTripPayload {
  pnr: string;
  lastname: string;
}

export const nothingTyped: AddTripPayload = { pnr: '', lastname: '' };

/** The form behind the two fields. It can be sent once both hold something. */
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

/** What every look-up asks: the code of a booking, and the last name of somebody on it. */
@Component({
  selector: 'app-booking-code-fields',
  imports: [FieldDirective, FormField, IonInput],
  template: `
    <ion-input
      appField="Booking Code"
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
  /** For one page only: those under it on the stack stay in the document. */
  readonly withIds = input(false, { transform: booleanAttribute });
}
