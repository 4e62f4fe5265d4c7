import { Component, inject, signal } from '@angular/core';
import { EventBus } from '../../core/page-state/event-bus';
import { SimpleWizard } from './simple-wizard.component';

/** One step of the wizard that it stands in. The new step zooms in while the old one zooms out under it. */
@Component({
  selector: 'app-wizard-step',
  template: '<ng-content />',
  styleUrl: './wizard-step.component.css',
  host: { '[class.current]': 'isCurrent()' },
})
export class WizardStep {
  readonly #wizard = inject(SimpleWizard);
  readonly #events = inject(EventBus);
  readonly #number = this.#wizard.addStep();

  readonly isCurrent = signal(this.#number === this.#wizard.step());

  constructor() {
    this.#wizard.stepChange.subscribe((step) => {
      this.isCurrent.set(step === this.#number);
      if (this.isCurrent()) this.#events.publish('step:changed', this.#number);
    });
  }
}
