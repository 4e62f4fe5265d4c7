import { Component, inject } from '@angular/core';
import type { SegmentHistory } from 'contract/trips';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../../core/one-at-a-time';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectWayBack } from '../../../core/routing/way-back';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { HISTORY_FLIGHTS_HANDOVER, historyAddress, HistoryDetails } from './history-details';
import { HistoryFrameComponent } from './history-frame.component';

/** The flights of a journey with a change, each leading to its passengers. */
@Component({
  selector: 'app-activity-history-flights',
  imports: [HistoryFrameComponent, IconComponent],
  template: `
    <app-history-frame kind="conn" (back)="back()">
      @for (flight of journeyHistories.segmentHistories; track $index) {
        <button type="button" class="tile" (click)="detailsPax(flight)">
          <span class="pic"><app-icon name="airplane-outline" /></span>
          <b translate="no">{{ flight.departure }} - {{ flight.arrival }}</b>
          <app-icon class="muted" name="chevron-forward-outline" />
        </button>
      }
    </app-history-frame>
  `,
})
export class FlightsComponent {
  readonly #pageState = inject(PageStateService);
  readonly #details = inject(HistoryDetails);
  readonly #opening = new OneAtATime();

  protected readonly journeyHistories = this.#pageState.read(HISTORY_FLIGHTS_HANDOVER)!;
  protected readonly back = injectWayBack(historyAddress);

  constructor() {
    addIcons({ airplaneOutline, chevronForwardOutline });
  }

  protected detailsPax(flight: SegmentHistory): void {
    void this.#opening.run(async () => {
      await this.#details.detailsPax(flight);
      // The passengers' page has read its hand-over. On the way back, this page's guard needs its own again.
      this.#pageState.replace(HISTORY_FLIGHTS_HANDOVER, this.journeyHistories);
    });
  }
}
