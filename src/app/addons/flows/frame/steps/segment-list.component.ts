import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';

/** A journey's segments, to choose one. Its content is shown above them. */
@Component({
  selector: 'app-segment-list',
  imports: [IconComponent, TranslatePipe],
  template: `
    <ng-content />
    @for (segment of segments(); track $index) {
      @let refusal = segment.isMultiLeg && multiLegNote();
      <div>
        <button type="button" class="tile" [disabled]="refusal" (click)="chosen.emit(segment)">
          <span class="pic"><app-icon name="airplane-outline" /></span>
          <span>
            <b translate="no">{{ segment.departure }} - {{ segment.arrival }}</b>
            @if (refusal) {
              <br /><span class="s">{{ refusal | translate }}</span>
            }
          </span>
          @if (!refusal) {
            <app-icon class="muted" name="chevron-forward-outline" />
          }
        </button>
      </div>
    }
  `,
  host: { class: 'card list', '[style.display]': "segments().length ? null : 'none'" },
})
export class SegmentListComponent<
  Segment extends { departure: string; arrival: string; isMultiLeg?: boolean },
> {
  readonly segments = input.required<readonly Segment[]>();
  /** The reason, as a key, why a segment with a landing on the way can't be chosen. If absent, it can. */
  readonly multiLegNote = input<string>();
  readonly chosen = output<Segment>();

  constructor() {
    addIcons({ airplaneOutline, chevronForwardOutline });
  }
}
