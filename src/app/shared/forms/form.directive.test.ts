import { Component, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { show } from '../../../testing/show';
import { FormDirective } from './form.directive';
import { SubmitButtonComponent } from './submit-button.component';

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

it('sends once on the enter key, even before its button has been enabled', async () => {
  const field = (await show(NameForm)).all<HTMLInputElement>('input')[0]!;
  const enter = () => field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  enter();
  field.value = 'Sari';
  field.dispatchEvent(new Event('input'));
  enter();
  enter();
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce());
});
