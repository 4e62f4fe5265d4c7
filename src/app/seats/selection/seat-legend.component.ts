/*
 * Builds one list of entries from two inputs and renders each as a sample seat beside its
 * translated name. The premium flag changes only the name of the better zone, while the brief flag
 * picks the shorter descriptions and leaves out the chosen seat.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { zoneName } from '../map/floor-plan';

interface LegendEntry {
  /**
   * Serves as CSS class and as tracking key of the loop, so it must be unique in the list.
   */
  look: string;
  name: string;
  /**
   * Translation keys, not texts. An entry without them shows its name alone.
   */
  short?: string;
  full?: string;
}

/** What the looks of the seats mean: in full, or as a brief strip above the map. */
@Component({
  selector: 'app-seat-legend',
  imports: [TranslatePipe],
  template: `
    @for (entry of seatDesc(); track entry.look) {
      @let description = brief() ? entry.short : entry.full;
      <div role="listitem">
        <i class="seat" [class]="entry.look" aria-hidden="true">{{
          entry.look === 'blockseat' ? '×' : ''
        }}</i>
        <p>
          <b>{{ entry.name | translate }}</b>
          @if (description) {
            <small>{{ description | translate }}</small>
          }
        </p>
      </div>
    }
  `,
  styleUrls: ['../map/seat-looks.css', './seat-legend.component.css'],
  host: { role: 'list', '[class.brief]': 'brief()' },
})
export class SeatLegendComponent {
  readonly isCrestline = input(false);
  readonly brief = input(false, { transform: booleanAttribute });

  protected readonly seatDesc = computed((): LegendEntry[] => [
    { ...described('crest'), look: 'jadeseat', name: zoneName('JZN', this.isCrestline()) },
    { ...described('regular'), look: 'regularseat' },
    { ...described('emergency'), look: 'emergencyseat' },
    ...(this.brief() ? [] : [{ look: 'pickseat', name: 'page.seat.label.seat_chosen' }]),
    { look: 'blockseat', name: 'page.seat.label.seat_not_available' },
  ]);
}

/**
 * Derives three keys from one word: 'crest' gives page.seat.label.seat_crest, then the same with
 * _desc and _desc_full. The better zone overrides the name and keeps both descriptions.
 */
function described(kind: string) {
  const name = `page.seat.label.seat_${kind}`;
  return { name, short: `${name}_desc`, full: `${name}_desc_full` };
}
