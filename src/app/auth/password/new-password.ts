/*
 * Defines the shape, the blank value and the validation of a password that is typed twice. A form
 * starts from the blank value and applies the schema, which checks each field alone and then
 * compares them.
 */
import { pattern, required, schema, type SchemaPathTree, validate } from '@angular/forms/signals';
import { ValidationRegex } from '../../core/constants/validation-regex';

export interface NewPassword {
  newPassword: string;
  confirmPassword: string;
}

export const blankPassword: NewPassword = { newPassword: '', confirmPassword: '' };

/** The rules of every form that sets a password. */
export const newPasswordRules = schema<NewPassword>((fields) => {
  passwordRule(fields.newPassword);
  passwordRule(fields.confirmPassword);
  passwordMatchValidator(fields);
});

export function passwordRule(field: SchemaPathTree<string>): void {
  // Needed as well as the pattern, which lets an empty value pass.
  required(field);
  pattern(field, ValidationRegex.PASSWORD_REGEX, { message: 'validation.invalid2.password' });
}

/** Reports an error while the repeated password differs. */
function passwordMatchValidator(fields: SchemaPathTree<NewPassword>): void {
  // Reads both fields, so a change to either one repeats the check. The error sits on the repeated
  // field only.
  validate(fields.confirmPassword, ({ value, valueOf }) =>
    value() === valueOf(fields.newPassword)
      ? undefined
      : { kind: 'mustMatch', message: 'validation.invalid2.pass.notmatch' },
  );
}
