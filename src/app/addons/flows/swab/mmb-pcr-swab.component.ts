/*
 * Lets the traveller pick a swab test for each passenger and reports the result to the hub. The
 * hand-over gives the segments, offers and bundle to a CatalogueChoice, from which the tabs and
 * options are computed for the passenger whose tab is open. A chosen option goes back into that
 * object. Done publishes the segments before it leaves, while closing leaves without publishing.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTypeEnum } from '../../../core/constants/enums';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { flightHeading } from '../../../shared/passenger-header/passenger-header.component';
import { injectFlowExit } from '../frame/add-on-flow';
import { PassengerPageComponent, type Slogan } from '../frame/passenger-page.component';
import { CatalogueChoice } from '../frame/services/catalogue-choice';
import { ServiceOptionsComponent } from '../frame/services/service-options.component';
import { ServicePromptComponent } from '../frame/services/service-prompt.component';
import { injectHealthSheets } from '../health/health-sheets';
import { swabFlow } from './swab-flow';
import { swabOptions, swabTab, swabTests } from './swab-tests';

/** One swab test for each passenger of a journey. Closing the page keeps the choices. */
@Component({
  selector: 'app-mmb-pcr-swab',
  imports: [
    EmptyScreenComponent,
    PassengerPageComponent,
    ServiceOptionsComponent,
    ServicePromptComponent,
    TranslatePipe,
  ],
  template: `
    <app-passenger-page
      [heading]="heading"
      [tabs]="paxTab()"
      [(paxIndex)]="paxIndex"
      [slogan]="slogan"
      [action]="handover.isHaveNextFlightReturn ? 'Next flight' : 'Done'"
      (closed)="exit()"
      (info)="sheets.showSwabTerms()"
      (done)="savePcrSwab()"
    >
      @if (options().length) {
        @let prompt = 'pcrSwab.label.prompt' | translate;
        @if (!choice.isIncludedInBundle) {
          <app-service-prompt [canReset]="choice.isOpenTo(passenger())" (cleared)="choice.reset(passenger())">
            {{ prompt }}
          </app-service-prompt>
        }
        <app-service-options
          [label]="prompt"
          [options]="options()"
          (chosen)="choice.choose(passenger(), $event)"
        />
      } @else {
        <app-comps-empty-screen class="card" isEmpty [type]="nothingOffered" />
      }
    </app-passenger-page>
  `,
  host: { class: 'screen' },
})
export class MmbPcrSwabComponent {
  readonly #pageState = inject(PageStateService);
  /**
   * Read when the page is created, so the flow has to be handed over before. The fields below
   * depend on it and must stay after it.
   */
  protected readonly handover = this.#pageState.read(swabFlow.handover)!;
  protected readonly sheets = injectHealthSheets();
  protected readonly exit = injectFlowExit();

  /**
   * The empty screen for a passenger without any options. It takes the place of both the prompt
   * and the list.
   */
  protected readonly nothingOffered = PageTypeEnum.ZUDADADUVI_EMPTY;
  protected readonly slogan: Slogan = {
    title: 'Zudadaduvi',
    text: 'pcrSwab.label.sloganFull',
    picture: 'public/assets/imgs/icon/zudadaduvi-revamp.png',
    hasInfo: true,
  };
  protected readonly heading = flightHeading(this.handover.selectedJourney, this.handover.classFlight, {
    departure: this.handover.dep,
    arrival: this.handover.arr,
  });

  /**
   * Gets the same segments that savePcrSwab publishes. Where the bundle includes the test, the
   * template hides the prompt and with it the way to clear a choice.
   */
  protected readonly choice = new CatalogueChoice(swabTests, {
    segments: this.handover.segments,
    seatSegments: this.handover.seatSegments,
    offers: this.handover.ssrPcrSwab,
    bundle: this.handover.selectedBundle,
  });
  /**
   * Bound both ways to the page, which changes it when another tab is opened.
   */
  protected readonly paxIndex = signal(0);
  /**
   * One tab for each passenger, in the order of passengers(), so that paxIndex fits both lists.
   */
  protected readonly paxTab = computed(() =>
    this.choice.passengers().map((one) => swabTab(this.choice, one)),
  );
  /**
   * Computed anew when the passenger changes, because passenger() reads paxIndex within it.
   */
  protected readonly options = computed(() => swabOptions(this.choice, this.passenger()));

  /**
   * A plain method, but it reads signals, so whatever computes with it follows the open tab. The
   * index has to lie within the list: with three passengers, 0 to 2.
   */
  protected passenger() {
    return this.choice.passengers()[this.paxIndex()]!;
  }

  protected savePcrSwab(): void {
    const { segments, isHaveNextFlightReturn } = this.handover;
    // Published before the exit, so that the hub has the data when the flow ends. The segments go
    // out as a whole, even if nothing was chosen.
    this.#pageState.publishUpdate({ status: 'pcrSwab', state: 'update', data: segments });
    // Follows the same flag as the button's label: Next flight leads to NEXTFLIGHT, Done to MMB.
    this.exit(isHaveNextFlightReturn ? 'NEXTFLIGHT' : 'MMB');
  }
}
