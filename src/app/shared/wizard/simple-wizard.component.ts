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
 * A long form in steps, one at a time. The host owns the step's number: the wizard reports each move, and its
 * badge and buttons follow what the host then says. The steps themselves follow the moves.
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
  /** Whether what the current step asks for is there. */
  readonly stepCondition = input(false, { transform: booleanAttribute });
  /** Has the last word on every move forward. */
  readonly validationHandler = input<(step: number) => Promise<boolean>>();
  readonly showSteps = input(true, { transform: booleanAttribute });
  /** The name of an icon for the last button. The host may give one; the button shows its word alone. */
  readonly finishIcon = input('send');
  readonly stepChange = output<number>();
  readonly finish = output<number>();
  /** The button was tapped while the step lacks something. */
  readonly refused = output();

  protected readonly steps = signal(0);

  /** Every step calls this once, and is numbered by it. */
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
