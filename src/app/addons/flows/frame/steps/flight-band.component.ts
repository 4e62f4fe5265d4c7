/*
 * Shows one row that identifies a flight, from a list of its segments. `endsOf` derives the two
 * ends from the list, while the booking code is taken from the first segment alone; without a code
 * there, the badge is left out.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureComponent } from '../../../../shared/picture.component';
import { endsOf } from '../../../../travel/add-ons/add-on-segment';

/** The flight to which a list belongs: the airline, both ends, and the booking code if there is one. */
@Component({
  selector: 'app-flight-band',
  imports: [PictureComponent, TranslatePipe],
  template: `
    <app-picture eager alt="" path="/pictures/tail-mark.svg" [width]="28" [height]="28" />
    <span class="grow muted s">{{ 'label.common.comp.name' | translate }}</span>
    <b translate="no">{{ ends().departure }} - {{ ends().arrival }}</b>
    @if (segments()[0]?.recordLocator; as code) {
      <span class="badge" translate="no">{{ code }}</span>
    }
  `,
  host: { class: 'row' },
})
export class FlightBandComponent {
  readonly segments =
    input.required<readonly { departure: string; arrival: string; recordLocator?: string }[]>();

  /**
   * Recomputed when a new list is set, not when a record changes in place.
   */
  protected readonly ends = computed(() => endsOf(this.segments()));
}
