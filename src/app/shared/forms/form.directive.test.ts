/*
 * Takes a small form from empty to sent, to check how the form, its submit button and the wrapper
 * around that button work together. A press has to be stopped while the name is missing, and the
 * action has to run once when the form is submitted twice.
 */
import { Component, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { isOff } from '../../../testing/is-off';
import { show } from '../../../testing/show';
import { FormDirective } from './form.directive';
import { SubmitButtonComponent } from './submit-button.component';

/**
 * Never settles, so the form stays in its submitting state and the second `submit` arrives while
 * the first is under way.
 */
const send = vi.fn(() => new Promise<void>(() => {}));

@Component({
  imports: [FormDirective, FormField, SubmitButtonComponent],
  template: '<form [appForm]="fields"><input [formField]="fields.name" /><app-submit-button /></form>',
})
class NameForm {
  readonly fields = form(signal({ name: '' }), ({ name }) => required(name), {
    submission: { action: send },
  });
}

it('refuses a press until nothing is missing, then sends once', async () => {
  const { element, all, tap, settle } = await show(NameForm);
  const [field] = all<HTMLInputElement>('input');
  // Goes to the form directly, past the button, whose disabled state would otherwise hide a second
  // submission.
  const submit = () => all<HTMLFormElement>('form')[0]!.dispatchEvent(new Event('submit'));
  const hear = vi.fn();
  // Listens outside the form: no calls means that the click was stopped on its way down.
  element.addEventListener('click', hear);
  await tap('ion-button');
  expect([hear.mock.calls.length, isOff(all('ion-button')[0])]).toEqual([0, true]);

  field!.value = 'Sari';
  field!.dispatchEvent(new Event('input'));
  await settle();
  expect(isOff(all('ion-button')[0])).toBe(false);
  submit();
  submit();
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce());
});
