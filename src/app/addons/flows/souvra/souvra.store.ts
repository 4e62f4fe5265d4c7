import { inject, Injectable, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { souvraFlow } from './souvra-flow';

/** What the Souvra steps share: the offer, and the segment and passenger in hand. */
@Injectable()
export class SouvraStore {
  readonly #handover = inject(PageStateService).read(souvraFlow.handover)!;

  readonly segments = this.#handover.segment;
  readonly menuSouvra = this.#handover.menuSouvra;
  readonly segment = signal(this.segments[0]!);
  readonly paxChoosen = signal(this.segment().passenggers[0]!);
}
