import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { FormDirective } from './form.directive';

/** Sends its form, once at a time, when everything is there. */
@Component({
  selector: 'app-submit-button',
  imports: [IonButton],
  template: `
    <ion-button type="submit" expand="block" [disabled]="form.state().invalid() || form.state().submitting()">
      <ng-content />
    </ion-button>
  `,
})
export class SubmitButtonComponent {
  protected readonly form = inject(FormDirective);
}
