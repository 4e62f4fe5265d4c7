/*
 * While the form is invalid, the wrapper stops the press and has the faults shown; afterwards the
 * press reaches Ionic's button and submits. That button is only disabled during the submission.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { FormDirective } from './form.directive';
import { RefusedDirective } from './refused.directive';
import { showFaults } from './show-faults';

/** Submits its form if it is valid, and otherwise shows what is wrong. */
@Component({
  selector: 'app-submit-button',
  imports: [IonButton, RefusedDirective],
  template: `
    <div [appRefused]="form.state().invalid()" (refused)="showFaults([form.state()])">
      <ion-button type="submit" expand="block" [disabled]="form.state().submitting()">
        <ng-content />
      </ion-button>
    </div>
  `,
})
export class SubmitButtonComponent {
  /**
   * Has to be inside a `form[appForm]`, or the injection fails.
   */
  protected readonly form = inject(FormDirective);
  protected readonly showFaults = showFaults;
}
