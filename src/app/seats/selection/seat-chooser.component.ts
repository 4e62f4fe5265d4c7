import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { AirplaneSeatComponent } from '../map/airplane-seat.component';
import type { SeatMapSeat } from '../map/seat-rows';
import type { SeatSegmentSession } from '../session/seat-segment-session';
import { ExitRowRuleComponent } from '../map/exit-row-rule.component';
import { SeatLegendComponent } from './seat-legend.component';

/** What a seat flow shows between its header and its button: the map of a session, with legend and rules. */
@Component({
  selector: 'app-seat-chooser',
  imports: [
    AirplaneSeatComponent,
    LoadFailedComponent,
    ExitRowRuleComponent,
    LoaderComponent,
    SeatLegendComponent,
    TranslatePipe,
  ],
  templateUrl: './seat-chooser.component.html',
  styleUrl: './seat-chooser.component.css',
})
export class SeatChooserComponent {
  readonly session = input.required<SeatSegmentSession>();
  /** Asks the traveller to confirm each tapped seat before it counts as chosen. */
  readonly confirms = input<(seat: SeatMapSeat) => Promise<boolean>>();

  /** Names the better zone after the premium class, as the map does. */
  protected readonly isCrestline = computed(() => this.session().segment.requestBook?.ProductClass === 'CE');

  protected async choose(seat: SeatMapSeat): Promise<void> {
    const confirms = this.confirms();
    if (confirms && !(await confirms(seat))) return this.session().unmark();
    await this.session().choose(seat);
  }
}
