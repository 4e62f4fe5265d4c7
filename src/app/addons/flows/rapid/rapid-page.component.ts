/*
 * Wraps the rapid test list in a page whose visit ends in exactly one report to the hub. Saving
 * keeps the ticks, while a confirmed close or the destruction of the page first restores the
 * earlier choices. The flag #isSettled links these paths, so that whichever comes first decides.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { trail } from '../../../shared/header/trails';
import { injectFlowExit } from '../frame/add-on-flow';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { MmbRapidTestComponent } from './mmb-rapid-test.component';
import { RapidButtonsComponent } from './rapid-buttons.component';
import { RAPID_TEST_HANDOVER, restoreRapid } from './rapid-tests';

/** The rapid tests in a hub. The traveller saves them, or closes the page after a question. */
@Component({
  selector: 'app-rapid-page',
  imports: [IonFooter, MmbRapidTestComponent, RapidButtonsComponent, StepPageComponent],
  template: `
    <app-step-page pageTitle="page.rapid.label.title" [trail]="trail" (back)="closeRapid()">
      <app-mmb-rapid-test />
      <ion-footer>
        <app-rapid-buttons (closed)="closeRapid()" (saved)="saveRapid()" />
      </ion-footer>
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class RapidPageComponent {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #exit = injectFlowExit();
  readonly #handover = this.#pageState.read(RAPID_TEST_HANDOVER)!;
  readonly #asking = new OneAtATime();
  /**
   * Set by the first report. Without it, leaving after "save" would destroy the page and undo the
   * saved ticks.
   */
  #isSettled = false;

  protected readonly trail = trail('booking', 'Extra');

  constructor() {
    // Ticks are in the hub's records at once. Without "save", as after the browser's "back", they are undone.
    inject(DestroyRef).onDestroy(() => this.#isSettled || this.#discard());
  }

  /**
   * The report must come before the exit, since the exit can destroy the page, which discards
   * whatever isn't settled.
   */
  protected saveRapid(): void {
    this.#report();
    this.#exit();
  }

  protected async closeRapid(): Promise<void> {
    await this.#asking.run(async () => {
      const answer = await this.#overlays.alert({
        header: 'page.rapid.label.alert.close.header',
        subHeader: 'page.rapid.label.alert.close.subheader',
        message: 'page.rapid.label.alert.close.message',
        buttons: [
          { text: 'page.rapid.label.alert.close.yes', role: 'confirm' },
          { text: 'page.rapid.label.alert.close.no', role: 'cancel' },
        ],
      });
      // The page may have been destroyed while the question was open. Its ticks are then already
      // undone and reported, and a late "yes" must not exit again.
      if (answer !== 'confirm' || this.#isSettled) return;
      this.#discard();
      this.#exit();
    });
  }

  /**
   * Restores first, so that the hub finds the earlier choices when the update reaches it.
   */
  #discard(): void {
    restoreRapid(this.#handover);
    this.#report();
  }

  /**
   * The update is the same for saved and discarded ticks and carries no choices; those are in the
   * shared records.
   */
  #report(): void {
    this.#isSettled = true;
    this.#pageState.publishUpdate({ status: 'rapid', state: 'add' });
  }
}
