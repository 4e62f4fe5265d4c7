/*
 * Leads through the handed-over journeys with one index signal. The index selects the journey's
 * `CatalogueChoice`, and the heading, tabs and options are computed from that choice. Taps go to
 * the choice directly, while the hub is told about a journey only when the user moves on from it.
 * After the last journey the flow exits.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { flightHeading } from '../../../shared/passenger-header/passenger-header.component';
import { injectIsMember } from '../../../shared/passenger-name';
import { endsOf } from '../../../travel/add-ons/add-on-segment';
import { injectFlowExit } from '../frame/add-on-flow';
import { injectInfoSheet } from '../frame/info/info';
import { PassengerPageComponent } from '../frame/passenger-page.component';
import { CatalogueChoice } from '../frame/services/catalogue-choice';
import { ServiceOptionsComponent } from '../frame/services/service-options.component';
import { ServicePromptComponent } from '../frame/services/service-prompt.component';
import { loungeFlow } from './lounge-flow';
import { loungeOptions, lounges, loungeTab } from './lounges';

/** One lounge for each passenger, journey after journey. Choices take effect at once, and survive "back". */
@Component({
  selector: 'app-mmb-lounge',
  imports: [PassengerPageComponent, ServiceOptionsComponent, ServicePromptComponent, TranslatePipe],
  template: `
    @let prompt = 'page.lounge.label.prompt' | translate;
    <app-passenger-page
      leave="back"
      [heading]="heading()"
      [tabs]="paxTab()"
      [(paxIndex)]="paxIndex"
      [slogan]="{ title: 'page.lounge.label.slogan' }"
      [action]="hasNext() ? 'Next' : 'Done'"
      (closed)="exit()"
      (done)="next()"
    >
      @if (!choice().isIncludedInBundle) {
        <app-service-prompt
          [canReset]="choice().isOpenTo(passenger())"
          (cleared)="choice().reset(passenger())"
        >
          {{ prompt }}
        </app-service-prompt>
      }
      <app-service-options
        [label]="prompt"
        [options]="options()"
        [link]="choice().isIncludedInBundle ? '' : 'page.tnc.label.title'"
        (chosen)="choice().choose(passenger(), $event)"
        (info)="showInfo($event)"
      />
    </app-passenger-page>
  `,
  host: { class: 'screen' },
})
export class MmbLoungeComponent {
  readonly #pageState = inject(PageStateService);
  readonly #translate = inject(TranslateService);
  readonly #showSheet = injectInfoSheet();
  readonly #isMember = injectIsMember();
  /**
   * Read once, when the component is created, so the handover must be in place before that.
   */
  readonly #handover = this.#pageState.read(loungeFlow.handover)!;
  readonly #currentJourneyIdx = signal(0);
  protected readonly exit = injectFlowExit();

  /**
   * Depends on the journey index alone. Switching passengers therefore keeps the same choice
   * object, and moving to the next journey makes a new one from that journey's entries in the
   * lists.
   */
  protected readonly choice = computed(() => {
    const index = this.#currentJourneyIdx();
    const { segments, seatSegments, ssrLounge, selectedBundles } = this.#handover;
    return new CatalogueChoice(lounges, {
      segments: segments[index]!,
      seatSegments: seatSegments[index]!,
      offers: ssrLounge[index]!,
      bundle: selectedBundles[index],
    });
  });
  /** Each journey begins with its first passenger. */
  protected readonly paxIndex = linkedSignal({ source: this.#currentJourneyIdx, computation: () => 0 });
  /**
   * With two journeys this is true at index 0 and false at index 1, where the button changes from
   * "Next" to "Done".
   */
  protected readonly hasNext = computed(() => this.#currentJourneyIdx() < this.#handover.segments.length - 1);

  protected readonly heading = computed(() => {
    const { selectedJourneys, classFlights } = this.#handover;
    const index = this.#currentJourneyIdx();
    return flightHeading(
      selectedJourneys[index],
      classFlights[index]!.toLowerCase(),
      endsOf(this.choice().journey.segments),
    );
  });
  /**
   * The discount is passed for the member's own tab only, and other passengers get 0. If the trip
   * has no tier benefits it is undefined, which `loungeTab` also takes as 0.
   */
  protected readonly paxTab = computed(() => {
    const choice = this.choice();
    const notSelected = this.#translate.instant('page.lounge.label.unselect') as string;
    const discount = this.#handover.benefitByTier?.loungeDiscount;
    return choice
      .passengers()
      .map((one) => loungeTab(choice, one, notSelected, this.#isMember(one) ? discount : 0));
  });
  protected readonly options = computed(() => loungeOptions(this.choice(), this.passenger()));

  /**
   * A plain method that reads two signals, so a computed that calls it, such as `options`, runs
   * again when the tab or the journey changes. The index must point to an existing passenger,
   * which is why it goes back to 0 with each new journey.
   */
  protected passenger() {
    return this.choice().passengers()[this.paxIndex()]!;
  }

  protected showInfo(loungeSsr: string): void {
    // The terms are imported on request, so they aren't loaded with the page.
    const screen = import('./lounge-tnc.component').then((file) => file.LoungeTncComponent);
    this.#showSheet(screen, { loungeSsr });
  }

  /**
   * Reports the journey even if nobody chose a lounge, as there is no check for a choice.
   */
  protected next(): void {
    // Must come before the index moves on: `choice()` follows the index, and would afterwards give
    // the next journey's segments.
    this.#pageState.publishUpdate({
      status: 'lounge',
      state: 'update',
      data: this.choice().journey.segments,
    });
    if (this.hasNext()) this.#currentJourneyIdx.update((index) => index + 1);
    else this.exit();
  }
}
