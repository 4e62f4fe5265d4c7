import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { passwordFault } from './change-password.component';
import { resetLinkFault } from './forget-password.component';
import { newPasswordRules } from './new-password';
import { resetFault } from './reset-password.component';

it.each([
  { newPassword: 'Garuda-2026', confirmPassword: 'Garuda-2026', faults: [] },
  { newPassword: 'Garuda-2026', confirmPassword: '', faults: ['required', 'mustMatch'] },
  { newPassword: 'Garuda-2026', confirmPassword: 'Garuda-2027', faults: ['mustMatch'] },
  { newPassword: 'garuda', confirmPassword: 'garuda', faults: ['pattern'] },
])('finds $faults in the repetition $confirmPassword of $newPassword', ({ faults, ...passwords }) => {
  const fields = TestBed.runInInjectionContext(() => form(signal(passwords), newPasswordRules));
  expect(
    fields
      .confirmPassword()
      .errors()
      .map(({ kind }) => kind),
  ).toEqual(faults);
});

it.each([
  {
    error: { statusMessage: 'SYS_USER_NOT_FOUND', errorCode: '71831' },
    text: 'page.forgetpassword.error.notFound',
  },
  {
    error: { statusMessage: 'The account is not active.', errorCode: 71831 },
    text: 'err.account.reset.failed',
  },
  { error: null, text: 'page.forgetpassword.error.failed' },
])('explains a reset link that was refused with $error', ({ error, text }) => {
  expect(resetLinkFault(new HttpErrorResponse({ status: 400, error }))).toBe(text);
});

it.each([
  {
    error: { errorCode: 71833, modelState: { message: 'No.' } },
    text: 'err.account.reset.activation.failed',
  },
  { error: { modelState: { message: 'The password is too weak.' } }, text: 'The password is too weak.' },
  { error: null, text: 'page.forgetpassword.error.failed' },
  { status: 422, error: null, text: 'page.forgetpassword.error.failed' },
  { status: 504, error: null, text: 'page.changepass.perhaps_changed' },
  { status: 500, error: { errorCode: 71833 }, text: 'err.account.reset.activation.failed' },
  {
    error: { errorCode: 71833 },
    afterLostAnswer: true,
    text: 'page.changepass.perhaps_changed',
  },
])('explains a new password that was refused with $error', (given) => {
  const { status = 400, error, afterLostAnswer, text } = given;
  expect(resetFault(new HttpErrorResponse({ status, error }), afterLostAnswer)).toBe(text);
});

it.each([
  [400, 'The current password is wrong.', 'The current password is wrong.'],
  [400, 'SYS_OLD_PASS_FAILED', 'messages.error.server.SYS_OLD_PASS_FAILED'],
  [400, undefined, 'err.account.reset.changePass.failed'],
  [504, undefined, 'page.changepass.perhaps_changed'],
  [0, undefined, 'page.changepass.perhaps_changed'],
])('says of a change that ended with %s and "%s": %s', (status, errorMessage, text) => {
  expect(passwordFault({ errorMessage }, status)).toBe(text);
});
