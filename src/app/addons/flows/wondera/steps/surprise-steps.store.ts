import { computed, inject, Injectable, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { SurpriseEvent } from 'contract/addons';
import { AddOnService } from '../../../../api/add-on.service';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import type { SurpriseSsr } from '../../../../travel/add-ons/add-on-segment';
import { SurpriseCatalogueService } from '../surprise-catalogue.service';
import { isSold } from '../surprise-offers';
import { WONDERA_HANDOVER } from '../wondera-flow';

/** The occasions, loaded again for each step that injects them. */
export function injectEvents() {
  const addOns = inject(AddOnService);
  return rxResource({ stream: () => addOns.getEvent() });
}

/** What was chosen in the steps so far: segment, passenger, event. */
@Injectable()
export class SurpriseSteps {
  readonly #pageState = inject(PageStateService);
  readonly #catalogues = inject(SurpriseCatalogueService);

  readonly segments = this.#pageState.read(WONDERA_HANDOVER)!.segments;
  readonly segment = signal(this.segments[0]!);
  readonly paxChoosen = signal(this.segments[0]!.passenggers[0]!);
  readonly event = signal<SurpriseEvent | undefined>(undefined);
  readonly #stock = rxResource({
    params: () => this.segment().segmentSellKey,
    stream: ({ params }) => this.#catalogues.stock(params),
  });
  /** Rupiah for the cheapest surprise, once it is known. */
  readonly lowestPrice = computed(() => {
    const prices = this.#stock.hasValue() ? this.#stock.value().flatMap(({ price }) => price || []) : [];
    return prices.length ? Math.min(...prices) : null;
  });

  /** Removes these surprises from the passenger, or all of them, but never one that is in the booking. */
  drop(surprises: readonly SurpriseSsr[] = this.paxChoosen().surpriseSsrs): void {
    const passenger = this.paxChoosen();
    passenger.surpriseSsrs = passenger.surpriseSsrs.filter((one) => isSold(one) || !surprises.includes(one));
  }

  report(state: 'add' | 'delete'): void {
    this.#pageState.publishUpdate({ status: 'surprise', state, data: this.segment() });
  }
}
