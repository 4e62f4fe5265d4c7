/*
 * Wraps Ionic's password input with its eye button, an optional lock and the texts of the shared
 * field directive. The caller owns the form field and passes it in; what is typed goes straight
 * into it. The kind `password` keeps blanks, which belong to the secret: ' Terbang  2026 ' stays
 * as it is. The other inputs only change how the field looks, what it is called and what the
 * browser offers.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonInputPasswordToggle } from '@ionic/angular/ion-input-password-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import lockClosedOutline from 'ionicons/svg/lock-closed-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';
import { FieldDirective } from './field.directive';

/** A password: hidden, until the traveller wants to see it. */
@Component({
  selector: 'app-password-field',
  imports: [FieldDirective, FormField, IconComponent, IonInput, IonInputPasswordToggle, TranslatePipe],
  template: `
    <ion-input
      type="password"
      takes="password"
      [appField]="name()"
      [called]="called()"
      [formField]="field()"
      [placeholder]="hint() && (hint() | translate)"
      [autocomplete]="isNew() ? 'new-password' : 'current-password'"
      [enterkeyhint]="enterkeyhint()"
    >
      @if (hasLock()) {
        <app-icon slot="start" class="muted" name="lock-closed-outline" />
      }
      <!-- Ionic labels it in English. -->
      <ion-input-password-toggle slot="end" lang="en" />
    </ion-input>
  `,
  styles: `
    ion-input-password-toggle {
      --ion-color-primary: var(--ink-2);
      margin-inline: 0 -10px !important;
    }
    /* The button is in Ionic's shadow DOM. A pointer leaves the focus in the field. */
    ion-input-password-toggle:focus-within {
      border-radius: 50%;
      outline: 2px solid var(--green-700);
      outline-offset: -2px;
    }
    /* Leaves just enough room for a sentence between the lock and the eye. */
    app-icon {
      margin-inline-end: 10px !important;
    }
    ion-input:has(app-icon) ::ng-deep ::placeholder {
      font-size: var(--t-s) !important;
    }
  `,
})
export class PasswordFieldComponent {
  readonly field = input.required<FieldTree<string>>();
  /** The keys of the field's label, of its name in error messages if that differs, and of its placeholder. */
  readonly name = input.required<string>();
  /**
   * Left empty, error messages use `name` instead.
   */
  readonly called = input('');
  /**
   * Left empty, it isn't translated, and the field has no placeholder.
   */
  readonly hint = input('');
  /** Whether the password is being chosen: password managers then offer one. */
  readonly isNew = input(false, { transform: booleanAttribute });
  /**
   * Only sets what the enter key of an on-screen keyboard shows. The default suits a field that
   * others follow.
   */
  readonly enterkeyhint = input<'next' | 'go' | 'done'>('next');
  /**
   * Thanks to the transform, the bare attribute `hasLock` counts as true, and the text "false" as
   * false.
   */
  readonly hasLock = input(false, { transform: booleanAttribute });

  constructor() {
    // The template asks for this icon as `lock-closed-outline`. It is registered in the
    // constructor, which runs before the template is first rendered.
    addIcons({ lockClosedOutline });
  }
}
