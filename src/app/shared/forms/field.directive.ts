import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { FORM_FIELD } from '@angular/forms/signals';
import { injectFieldTexts } from './field-texts';

/** Gives a field of the control kit its name, and says what is wrong with it once the traveller has left it. */
@Directive({
  selector: '[appField]',
  host: {
    'label-placement': 'stacked',
    fill: 'outline',
    '[attr.label]': 'texts.name()',
    '[attr.error-text]': 'texts.faults() || null',
    // On a select, this ends the list of its options.
    '[attr.cancel-text]': 'texts.cancel()',
    // The kit reads the classes that begin with "ion-", and makes them anew from the others on every change.
    '[class.ng-touched]': 'state().touched()',
    '[class.ion-touched]': 'state().touched()',
    '[class.ng-invalid]': 'state().invalid()',
    '[class.ion-invalid]': 'state().invalid()',
  },
})
export class FieldDirective {
  /** The key of the field's name. */
  readonly nameKey = input.required<string>({ alias: 'appField' });
  /** The key of what its faults call it, where the name is a request like "Enter new password". */
  readonly called = input('');

  protected readonly state = inject(FORM_FIELD, { self: true }).state;
  protected readonly texts = injectFieldTexts(this.nameKey, this.state, this.called);

  constructor() {
    const { nativeElement: field } = inject<ElementRef<Partial<HTMLIonSelectElement>>>(ElementRef);
    // The kit gives the list of a select's options no name by itself.
    if (field.localName === 'ion-select')
      effect(() => (field.interfaceOptions = { header: this.texts.name().replace(/ \*$/, '') }));
  }
}
