import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectWayBack } from '../../../core/routing/way-back';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { HISTORY_PASSENGERS_HANDOVER, historyAddress } from './history-details';
import { HistoryFrameComponent } from './history-frame.component';

const colours = new Map([
  ['Default', 'grey'],
  ['CheckedIn', 'dark-green'],
  ['Boarded', 'light-green'],
  ['NoShow', 'red'],
]);

/** The passengers who were booked on a flight, with their status. */
@Component({
  selector: 'app-activity-history-passengers',
  imports: [HistoryFrameComponent, IconComponent],
  template: `
    <app-history-frame kind="pass" (back)="back()">
      <b slot="end" class="row" translate="no">
        {{ query.get('d') }} - {{ query.get('a') }} <span class="number">{{ query.get('f') }}</span>
      </b>
      @for (passenger of passengers; track $index) {
        <div class="tile">
          <span class="pic"><app-icon name="person-outline" /></span>
          <span translate="no">{{ passenger.firstName }} {{ passenger.lastName }}</span>
          <span class="badge" [class]="fillColor(passenger.status)">{{ passenger.status }}</span>
        </div>
      }
    </app-history-frame>
  `,
  styles: `
    .number {
      padding-inline-start: var(--s2);
      border-inline-start: 1px solid var(--line);
      color: var(--green-700);
    }
    .dark-green {
      background: var(--green-800);
      color: var(--surface);
    }
  `,
})
export class PassengersComponent {
  protected readonly back = injectWayBack(historyAddress);
  protected readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly passengers = inject(PageStateService).read(HISTORY_PASSENGERS_HANDOVER)!.passenggers;

  constructor() {
    addIcons({ personOutline });
  }

  protected fillColor(status: string): string {
    return colours.get(status) ?? 'amber';
  }
}
