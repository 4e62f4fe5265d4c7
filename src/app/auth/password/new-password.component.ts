/*
 * Renders the two password fields for a form that its parent owns. The host element has no box of
 * its own, so both fields take part in the parent's layout as if they stood there directly.
 */
import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { PasswordFieldComponent } from '../../shared/forms/password-field.component';
import type { NewPassword } from './new-password';

/** The part of a form in which a new password is typed twice. */
@Component({
  selector: 'app-new-password',
  imports: [PasswordFieldComponent],
  template: `
    <app-password-field
      name="page.changepass.label.newpass"
      isNew
      [field]="fields().newPassword"
      hint="page.changepass.label.newpass.desc"
      hasLock
    />
    <app-password-field
      name="page.changepass.label.confirm"
      isNew
      enterkeyhint="done"
      [field]="fields().confirmPassword"
      hint="page.changepass.label.retype"
      hasLock
    />
  `,
  styles: ':host { display: contents }',
})
export class NewPasswordComponent {
  /**
   * Receives the field tree, not a value, so typing writes straight into the parent's model. The
   * tree may have more fields, like oldPassword in the change form.
   */
  readonly fields = input.required<FieldTree<NewPassword>>();
}
