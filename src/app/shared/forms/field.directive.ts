import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { FORM_FIELD } from '@angular/forms/signals';
import { injectFieldTexts } from './field-texts';

/** Gives an Ionic field its label, and shows what is wrong with it once the traveller has left it. */
@Directive({
  selector: '[appField]',
  host: {
    'label-placement': 'stacked',
    fill: 'outline',
    '[attr.label]': 'texts.name()',
    '[attr.error-text]': 'texts.faults() || null',
    // On a select, the button that closes the list of options.
    '[attr.cancel-text]': 'texts.cancel()',
    // Ionic reads the "ion-" classes, but on every change it recreates them from the others.
    '[class.ng-touched]': 'state().touched()',
    '[class.ion-touched]': 'state().touched()',
    '[class.ng-invalid]': 'state().invalid()',
    '[class.ion-invalid]': 'state().invalid()',
  },
})
export class FieldDirective {
  /** The key of the field's name. */
  readonly nameKey = input.required<string>({ alias: 'appField' });
  /** The key of its name in error messages, if the label is a request like "Enter new password". */
  readonly called = input('');

  protected readonly state = inject(FORM_FIELD, { self: true }).state;
  protected readonly texts = injectFieldTexts(this.nameKey, this.state, this.called);

  constructor() {
    const { nativeElement: field } = inject<ElementRef<Partial<HTMLIonSelectElement>>>(ElementRef);
    // Ionic doesn't label the list of a select's options.
    if (field.localName === 'ion-select')
      effect(() => (field.interfaceOptions = { header: this.texts.name().replace(/ \*$/, '') }));
  }
}
