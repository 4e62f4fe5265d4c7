import { inject, Injectable, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectFlowExit } from '../frame/add-on-flow';
import type { ItemOffer } from '../meals/items/meal-options';
import { withoutHeld } from './souvenirs';
import { souvraFlow } from './souvra-flow';

/** What the Souvra steps share: the offer, and the segment and passenger in hand. */
@Injectable()
export class SouvraStore {
  readonly #handover = inject(PageStateService).read(souvraFlow.handover)!;
  /** The arrow of every step leads to the hub. */
  readonly exit = injectFlowExit();

  readonly segments = this.#handover.segment;
  readonly menuSouvra = this.#handover.menuSouvra;
  readonly segment = signal(this.segments[0]!);
  readonly paxChoosen = signal(this.segment().passenggers[0]!);

  /** Without what the booking already holds for the passenger and segment in hand. */
  offerInHand(): ItemOffer {
    const held = this.#handover.paxSSRs[this.segments.indexOf(this.segment())]!.filter(
      ({ passengerNumber }) => passengerNumber === this.paxChoosen().passenggerNumber,
    );
    return withoutHeld(this.menuSouvra, held);
  }
}
