import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Handover } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';

/** Part of the hand-over to every flow. */
export const HELD_LABEL = new Handover<{ heldLabel: string }>(['heldLabel']);

/** Marks an extra that is in the booking, with the same label as the hub's list. */
@Component({
  selector: 'app-held-label',
  imports: [TranslatePipe],
  template: '{{ heldLabel | translate }}',
})
export class HeldLabelComponent {
  protected readonly heldLabel = inject(PageStateService).peek(HELD_LABEL).heldLabel ?? '';
}
