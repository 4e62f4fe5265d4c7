/*
 * Runs the password rules and the three functions that turn a refused request into a message, each
 * against a table of cases. No page is drawn and nothing is sent: the failures are made by hand
 * and passed straight in.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { passwordFault } from './change-password.component';
import { resetLinkFault } from './forget-password.component';
import { newPasswordRules } from './new-password';
import { resetFault } from './reset-password.component';

// Faults are compared in order, so an empty repetition must report "required" before "mustMatch".
// Two equal entries of "garuda" do match, and yet the repetition itself still reports "pattern".
it.each([
  { newPassword: 'Garuda-2026', confirmPassword: 'Garuda-2026', faults: [] },
  { newPassword: 'Garuda-2026', confirmPassword: '', faults: ['required', 'mustMatch'] },
  { newPassword: 'Garuda-2026', confirmPassword: 'Garuda-2027', faults: ['mustMatch'] },
  { newPassword: 'garuda', confirmPassword: 'garuda', faults: ['pattern'] },
])('finds $faults in the repetition $confirmPassword of $newPassword', ({ faults, ...passwords }) => {
  // Signal forms need an injection context, which a bare test doesn't have.
  const fields = TestBed.runInInjectionContext(() => form(signal(passwords), newPasswordRules));
  expect(
    fields
      .confirmPassword()
      .errors()
      .map(({ kind }) => kind),
  ).toEqual(faults);
});

// The status message outranks the code: both bodies carry 71831, once as text and once as a
// number, but only the unknown user gets "notFound".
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

// Code 71833 wins over the message beside it, so "No." is never shown.
it.each([
  {
    error: { errorCode: 71833, modelState: { message: 'No.' } },
    text: 'err.account.reset.activation.failed',
  },
  { error: { modelState: { message: 'The password is too weak.' } }, text: 'The password is too weak.' },
  { error: null, text: 'page.forgetpassword.error.failed' },
])('explains a new password that was refused with $error', ({ error, text }) => {
  expect(resetFault(new HttpErrorResponse({ status: 400, error }))).toBe(text);
});

// Plain sentences pass through unchanged, while a SYS_ name becomes a translation key.
it.each([
  ['The current password is wrong.', 'The current password is wrong.'],
  ['SYS_OLD_PASS_FAILED', 'messages.error.server.SYS_OLD_PASS_FAILED'],
  [undefined, 'err.account.reset.changePass.failed'],
])('says of a change that was refused with "%s": %s', (errorMessage, text) => {
  expect(passwordFault({ errorMessage })).toBe(text);
});
