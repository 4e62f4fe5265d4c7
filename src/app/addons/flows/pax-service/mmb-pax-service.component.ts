/*
 * Shows one journey's airport services in two sections, with a tab for each passenger. The store
 * holds the selected passenger, the options and the choices; the template sends taps to it and
 * shows what it computes. The services on arrival may load later, so that section has its own
 * placeholder while departure can already be used. Closing and finishing both run through `leave`,
 * which publishes the records and then ends the flow.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { flightHeading } from '../../../shared/passenger-header/passenger-header.component';
import { type FlowEnd, injectFlowExit } from '../frame/add-on-flow';
import { injectInfoSheet } from '../frame/info/info';
import { PassengerPageComponent } from '../frame/passenger-page.component';
import { ServiceOptionsComponent } from '../frame/services/service-options.component';
import { ServicePromptComponent } from '../frame/services/service-prompt.component';
import { PaxServiceStore } from './pax-service.store';

/** Services at the airport for each passenger, at departure and on arrival. */
@Component({
  selector: 'app-mmb-pax-service',
  imports: [PassengerPageComponent, ServiceOptionsComponent, ServicePromptComponent, TranslatePipe],
  providers: [PaxServiceStore],
  template: `
    <app-passenger-page
      leave="back"
      [heading]="heading"
      [tabs]="store.paxTab()"
      [(paxIndex)]="store.paxIndex"
      [slogan]="{ title: 'page.paxservice.label.slogan', text: 'page.paxservice.label.sloganFull' }"
      [action]="handover.isHaveNextFlightReturn ? 'Next flight' : 'Done'"
      (closed)="leave('MMB')"
      (done)="leave(handover.isHaveNextFlightReturn ? 'NEXTFLIGHT' : 'MMB')"
    >
      <app-service-prompt (cleared)="store.resetPaxTab()">
        {{ 'page.paxservice.label.chooseService' | translate }}
      </app-service-prompt>
      @for (section of sections; track section.side) {
        <div class="row between s">
          <b>{{ section.title }}</b>
          <span class="muted" translate="no">{{ handover.dep }} to {{ handover.arr }}</span>
        </div>
        @if (section.side === 'arrival' && store.isLoading()) {
          <div class="card stack" aria-busy="true">
            <i class="bone"></i><i class="bone"></i><i class="bone"></i>
          </div>
        } @else {
          <app-service-options
            sign="+"
            link="Details"
            [label]="section.title"
            [options]="store.options()[section.side]"
            (chosen)="store.updateSSR($event)"
            (info)="showInfo($event)"
          />
        }
      }
    </app-passenger-page>
  `,
  host: { class: 'screen' },
})
export class MmbPaxServiceComponent {
  readonly #showSheet = injectInfoSheet();
  readonly #exit = injectFlowExit();
  protected readonly store = inject(PaxServiceStore);
  protected readonly handover = this.store.handover;

  /**
   * Shown in this order. `as const` keeps the sides as literal types, so that each can index
   * `store.options()`, which has exactly these two keys.
   */
  protected readonly sections = [
    { side: 'departure', title: 'Departure' },
    { side: 'arrival', title: 'Arrival' },
  ] as const;
  /**
   * Worked out once and not computed, since the flow stays on one journey and its handover is read
   * a single time.
   */
  protected readonly heading = flightHeading(
    this.handover.selectedJourney,
    this.handover.classFlight.toLowerCase(),
    { departure: this.handover.dep, arrival: this.handover.arr },
  );

  protected showInfo(code: string): void {
    // The import starts only when details are asked for. The sheet is given the promise itself, so
    // nothing here waits for the component.
    const screen = import('./pax-service-tnc.component').then((file) => file.PaxServiceTncComponent);
    this.#showSheet(screen, { code });
  }

  /** However the flow is left, the choices are kept. */
  protected leave(end: FlowEnd): void {
    // Publish first, so that the hub has heard of the update by the time the flow ends. With
    // another journey to come, "done" ends with "NEXTFLIGHT", while closing still ends with "MMB".
    this.store.publish();
    this.#exit(end);
  }
}
