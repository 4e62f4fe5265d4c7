/*
 * Types sample texts into an `ion-input` that carries the directive, and checks both ends: the
 * field must keep the text as typed, while the form's value must be what was meant by it.
 * `OneField` joins the two, with the kind of text as an input, so that one component serves every
 * row of the table. A last test covers the native attributes that the directive resets.
 */
import { Component, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { show } from '../../../testing/show';
import { nationalNumber, type TypedKind } from '../../core/meant';
import { provideCore } from '../../core/provide-core';
import { FieldDirective } from './field.directive';

@Component({
  imports: [FieldDirective, FormField, IonInput],
  template: '<ion-input appField="Name" [takes]="takes()" [formField]="fields.text" />',
})
class OneField {
  readonly takes = input.required<TypedKind>();
  readonly fields = form(signal({ text: '' }), ({ text }) => required(text));
}

// A row with a `besideCode` stands for a phone number next to a chosen country. With '62',
// '0812-3456-7890' must end as '81234567890', but with '39' the 0 of '06 1234 5678' has to stay.
it.each<[typed: string, takes: TypedKind, means: string, besideCode?: string]>([
  ['Wijaya ', 'text', 'Wijaya'],
  [' Anak  Agung\u00a0Ayu ', 'text', 'Anak Agung Ayu'],
  ['Ma’ruf', 'text', "Ma'ruf"],
  ['José-María d. S.', 'text', 'José-María d. S.'],
  ['   ', 'text', ''],
  [' Terbang  2026 ', 'password', ' Terbang  2026 '],
  ['8ka mwg ', 'bookingCode', '8kamwg'],
  ['8KA–MWG', 'bookingCode', '8KAMWG'],
  ['VC-20 26 ', 'code', 'VC-2026'],
  ['4111 1111-1111 1111', 'number', '4111111111111111'],
  ['+62 (812) 3456.7890', 'number', '+6281234567890'],
  ['0812-3456-7890', 'number', '81234567890', '62'],
  ['+62 812-3456-7890', 'number', '81234567890', '62'],
  ['+62 (0)812 3456 7890', 'number', '81234567890', '62'],
  ['6281234567890', 'number', '81234567890', '62'],
  ['0062 81234567890', 'number', '81234567890', '62'],
  ['62811 123 456', 'number', '811123456', '62'],
  ['60 12-345 6789', 'number', '123456789', '60'],
  ['65 8123 4567', 'number', '81234567', '65'],
  ['012-345 6789', 'number', '123456789', '60'],
  ['+1 684 733 1234', 'number', '7331234', '1 684'],
  // These begin like their country's code, or keep their 0 abroad.
  ['91234 56789', 'number', '9123456789', '91'],
  ['06 1234 5678', 'number', '0612345678', '39'],
])('%j, typed as a %s, means %j', async (typed, takes, means, besideCode) => {
  TestBed.configureTestingModule({ providers: [provideCore()] });
  const { fixture, all, settle } = await show(OneField, { takes });
  const [field] = all<HTMLIonInputElement>('ion-input');
  // Each step adds one character, so the unfinished texts are tested too, such as 'VC-' before
  // 'VC-20'. The value is set first, because `ionInput` makes the form read it.
  for (let end = 1; end <= typed.length; end++) {
    field!.value = typed.slice(0, end);
    field!.dispatchEvent(new CustomEvent('ionInput'));
    await settle();
    // A changed text would move the cursor, and swallow the blank before the next word.
    expect(field!.value).toBe(typed.slice(0, end));
  }
  // The field isn't told the country, so the form's value may still begin with its code. Only rows
  // with a code go through `nationalNumber` as a second step.
  const value = fixture.componentInstance.fields.text().value();
  expect(besideCode ? nationalNumber(value, besideCode) : value).toBe(means);
});

it('leaves it to the app to call a field invalid', async () => {
  TestBed.configureTestingModule({ providers: [provideCore()] });
  const { all } = await show(OneField, { takes: 'text' });
  const field = all<HTMLIonInputElement>('ion-input')[0]!;
  // The form has a `required` rule, so this fails if the directive's effect no longer overrides
  // what signal forms set on the element.
  expect(field.pattern).toBeUndefined();
  expect(field.required).toBe(false);
});
