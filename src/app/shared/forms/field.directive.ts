import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { FORM_FIELD } from '@angular/forms/signals';
import { meant, type TypedKind } from '../../core/meant';
import { injectFieldTexts } from './field-texts';

/**
 * Gives an Ionic field its label, and shows what is wrong with it once the traveller has left it. The form gets what
 * is meant by the typed text, while the field keeps the text itself: the cursor stays, and a word may follow a blank.
 */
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
  /** The kind of text that is typed into it. */
  readonly takes = input<TypedKind>('text');

  protected readonly state = inject(FORM_FIELD, { self: true }).state;
  protected readonly texts = injectFieldTexts(this.nameKey, this.state, this.called);

  constructor() {
    const { nativeElement: field } =
      inject<ElementRef<Partial<HTMLIonSelectElement & HTMLIonInputElement>>>(ElementRef);
    if (field.localName === 'ion-input') {
      this.#tellWhatIsMeant();
      // Some password managers only send `change`, by which Ionic doesn't learn the new text.
      field.addEventListener?.('change', ({ target }: Event) => {
        if ((target as HTMLInputElement).value !== field.value)
          target!.dispatchEvent(new Event('input', { bubbles: true }));
      });
      effect(() => {
        // Signal forms set it to a list, which matches no text: screen readers would call each one invalid.
        field.pattern = undefined;
        // Firefox would call an empty required field invalid before the traveller has been there.
        field.required = false;
        field.ariaRequired = String(this.state().required());
      });
    }
    // Ionic doesn't label the list of a select's options.
    if (field.localName === 'ion-select')
      effect(() => (field.interfaceOptions = { header: this.texts.name().replace(/ \*$/, '') }));
  }

  #tellWhatIsMeant(): void {
    const [control] = inject(NG_VALUE_ACCESSOR, { self: true });
    const register = control!.registerOnChange.bind(control);
    control!.registerOnChange = (tell: (text: string) => void) =>
      register((typed: string) => tell(meant[this.takes()](typed)));
  }
}
