import { inject, Injectable, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectFlowExit } from '../frame/add-on-flow';
import type { ItemOffer } from '../meals/items/meal-options';
import { withoutHeld } from './souvenirs';
import { souvraFlow } from './souvra-flow';

/** The state of the Souvra steps: the offer, and the selected segment and passenger. */
@Injectable()
export class SouvraStore {
  readonly #handover = inject(PageStateService).read(souvraFlow.handover)!;
  /** The arrow of every step leads to the hub. */
  readonly exit = injectFlowExit();

  readonly segments = this.#handover.segment;
  readonly menuSouvra = this.#handover.menuSouvra;
  readonly segment = signal(this.segments[0]!);
  readonly paxChoosen = signal(this.segment().passenggers[0]!);

  /** The offer without what the booking already has for the selected passenger and segment. */
  offerInHand(): ItemOffer {
    const held = this.#handover.paxSSRs[this.segments.indexOf(this.segment())]!.filter(
      ({ passengerNumber }) => passengerNumber === this.paxChoosen().passenggerNumber,
    );
    return withoutHeld(this.menuSouvra, held);
  }
}
