import {
  type AnimationCallbackEvent,
  booleanAttribute,
  Component,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { EventBus } from '../../core/page-state/event-bus';
import { RefusedDirective } from '../forms/refused.directive';
import { play, WizardAnimations } from './wizard-animations';

/**
 * A long form in steps, one at a time. The host owns the step's number: the wizard emits each change, and its
 * badge and buttons follow the host's `step`. The steps themselves follow `stepChange`.
 */
@Component({
  selector: 'app-simple-wizard',
  imports: [IonButton, RefusedDirective, TranslatePipe],
  templateUrl: './simple-wizard.component.html',
  styleUrl: './simple-wizard.component.css',
})
export class SimpleWizard {
  readonly #events = inject(EventBus);

  /** Counted from 1. */
  readonly step = input(1);
  /** Whether the current step is complete. */
  readonly stepCondition = input(false, { transform: booleanAttribute });
  /** Called before each step forward, and can prevent it. */
  readonly validationHandler = input<(step: number) => Promise<boolean>>();
  readonly showSteps = input(true, { transform: booleanAttribute });
  /** Not used: the last button shows only its text. */
  readonly finishIcon = input('send');
  readonly stepChange = output<number>();
  readonly finish = output<number>();
  /** Emitted when the button is tapped while the step is incomplete. */
  readonly refused = output();

  protected readonly steps = signal(0);

  /** Registers a step, and returns its number. */
  addStep(): number {
    this.steps.update((steps) => steps + 1);
    return this.steps();
  }

  isOnFinalStep(): boolean {
    return this.step() === this.steps();
  }

  getCondition(): boolean {
    return this.stepCondition();
  }

  async next(): Promise<void> {
    const step = this.step();
    const isValid = this.validationHandler();
    if (isValid && !(await isValid(step))) return;
    this.stepChange.emit(step + 1);
    this.#events.publish('step:next', step + 1);
  }

  back(): void {
    const step = this.step() - 1;
    this.stepChange.emit(step);
    this.#events.publish('step:back', step);
  }

  protected showButtons({ target }: AnimationCallbackEvent): void {
    void play(target, WizardAnimations.btnZoom.enter);
  }
}
