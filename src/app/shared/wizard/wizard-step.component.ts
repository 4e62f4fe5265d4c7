import { afterNextRender, Component, ElementRef, inject, Injector, signal } from '@angular/core';
import { focusHeading } from '../../core/focus-heading';
import { EventBus } from '../../core/page-state/event-bus';
import { SimpleWizard } from './simple-wizard.component';
import { play, WizardAnimations } from './wizard-animations';

/** One step of the wizard around it. The new step zooms in while the old one zooms out in the same place. */
@Component({
  selector: 'app-wizard-step',
  template: '<ng-content />',
  styleUrl: './wizard-step.component.css',
  host: { '[class.current]': 'isCurrent()', '[class.leaving]': 'isLeaving()', '[inert]': '!isCurrent()' },
})
export class WizardStep {
  readonly #wizard = inject(SimpleWizard);
  readonly #events = inject(EventBus);
  readonly #injector = inject(Injector);
  readonly #element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  readonly #number = this.#wizard.addStep();

  readonly isCurrent = signal(this.#number === this.#wizard.step());
  protected readonly isLeaving = signal(false);

  constructor() {
    this.#wizard.stepChange.subscribe((step) => {
      const isCurrent = step === this.#number;
      if (isCurrent !== this.isCurrent()) void this.#move(isCurrent);
      if (isCurrent) this.#events.publish('step:changed', this.#number);
    });
  }

  async #move(isCurrent: boolean): Promise<void> {
    const { enter, leave } = WizardAnimations.zoom;
    this.isCurrent.set(isCurrent);
    this.isLeaving.set(!isCurrent);
    // The page's own heading hasn't changed, and the button that was pressed is gone.
    if (isCurrent)
      afterNextRender(() => focusHeading(this.#element.querySelector('h2')), { injector: this.#injector });
    await play(this.#element, isCurrent ? enter : leave);
    if (!isCurrent) this.isLeaving.set(false);
  }
}
