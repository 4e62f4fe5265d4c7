import { Component, input, output } from '@angular/core';

/** The heading over a choice of services, with the button that takes the passenger's choice back. */
@Component({
  selector: 'app-service-prompt',
  template: `
    <h3 class="grow"><ng-content /></h3>
    @if (canReset()) {
      <button type="button" class="chip" (click)="cleared.emit()">Reset</button>
    }
  `,
  styles: ':host { min-height: 32px }',
  host: { class: 'row' },
})
export class ServicePromptComponent {
  readonly canReset = input(true);
  readonly cleared = output();
}
