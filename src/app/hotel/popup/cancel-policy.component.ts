import { Component, input } from '@angular/core';
import type { RoomOffer } from 'contract/hotel';

/** What a cancellation costs, as the hotel wrote it. */
@Component({
  selector: 'app-cancel-policy',
  template: `{{ CancelPolicy().cancellationPolicy }}`,
  styles: `
    :host {
      white-space: pre-line;
    }
  `,
  host: { class: 'card' },
})
export class CancelPolicyComponent {
  readonly CancelPolicy = input.required<RoomOffer>();
}
