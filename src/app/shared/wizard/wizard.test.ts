/*
 * Runs the wizard with two steps inside a host that owns the step's number, as a real page would.
 * One list collects what the host hears from the outputs and what the app hears on the event bus,
 * so that the tests can compare the order of both. The helpers press buttons by their label and
 * read the current step, the badge and the buttons.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { EventBus } from '../../core/page-state/event-bus';
import { SimpleWizard } from './simple-wizard.component';
import { WizardStep } from './wizard-step.component';

@Component({
  imports: [SimpleWizard, WizardStep],
  template: `
    <app-simple-wizard
      stepCondition
      [step]="step()"
      [validationHandler]="isValid()"
      (stepChange)="move($event)"
      (finish)="heard.push('finish ' + $event)"
    >
      <app-wizard-step>Name</app-wizard-step>
      <app-wizard-step>Address</app-wizard-step>
    </app-simple-wizard>
  `,
})
class Form {
  readonly step = signal(1);
  readonly isValid = signal<(() => Promise<boolean>) | undefined>(undefined);
  readonly heard: string[] = [];

  move(step: number): void {
    this.heard.push(`stepChange ${step}`);
    // The badge and the buttons follow this number, so without it they would stay at the old step.
    this.step.set(step);
  }
}

describe('SimpleWizard', () => {
  function start() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(Form);
    const { heard } = fixture.componentInstance;
    // The topics share the host's list, since separate ones would lose the order between them.
    for (const topic of ['step:next', 'step:back', 'step:changed'])
      TestBed.inject(EventBus).subscribe(topic, (step) => heard.push(`${topic} ${step}`));
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    const look = () => {
      fixture.detectChanges();
      // No translations are loaded, so the buttons show their keys.
      const buttons = [...page.querySelectorAll('ion-button')].map((button) => button.textContent.trim());
      return [
        page.querySelector('.current')?.textContent,
        page.querySelector('.badge')?.textContent,
        ...buttons,
      ];
    };
    const press = async (label: string) => {
      // A part of the label is enough, such as "done" for the long key of the last button.
      [...page.querySelectorAll('ion-button')].find((button) => button.textContent.includes(label))!.click();
      await fixture.whenStable();
    };
    return { form: fixture.componentInstance, heard, look, press };
  }

  it('reports a move to its host before it tells the app, and counts the finish as one more step', async () => {
    const { heard, look, press } = start();
    expect(look()).toEqual(['Name', '1 / 2', 'button.next']);
    await press('button.next');
    expect(look()).toEqual(['Address', '2 / 2', 'button.prev', 'page.forgetpassword.label.notif.done']);
    await press('done');
    // The finish has left the host's step at 2, so this leads to 1.
    await press('button.prev');
    expect(look()).toEqual(['Name', '1 / 2', 'button.next']);
    // The step publishes "step:changed" while `stepChange` is still being emitted, so it comes
    // before the wizard's own "step:next" or "step:back".
    expect(heard).toEqual([
      'stepChange 2',
      'step:changed 2',
      'step:next 2',
      'finish 3',
      'stepChange 1',
      'step:changed 1',
      'step:back 1',
    ]);
  });

  it('stays where it is when the host finds a fault', async () => {
    const { form, heard, look, press } = start();
    form.isValid.set(async () => false);
    // Renders once, to hand the new handler to the wizard before the button is pressed.
    look();
    await press('button.next');
    // The list is empty because next() returns before it emits or publishes anything.
    expect([look()[0], heard]).toEqual(['Name', []]);
  });
});
