import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { fullName } from '../../../shared/passenger-name';
import { injectFlowExit } from '../frame/add-on-flow';
import { SurpriseCatalogueService } from './surprise-catalogue.service';
import {
  isSameRow,
  type SurpriseCatalogue,
  surpriseFault,
  type SurpriseOffer,
  surpriseOffers,
  surpriseTab,
  withChange,
  withTicks,
} from './surprise-offers';
import { WONDERA_HANDOVER } from './wondera-flow';

/** The ticks and senders of one visit. The hub's records change only when they are saved. */
@Injectable()
export class WonderaStore {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #catalogues = inject(SurpriseCatalogueService);
  readonly exit = injectFlowExit();

  readonly handover = this.#pageState.read(WONDERA_HANDOVER)!;
  readonly #segment = this.handover.segments[0]!;

  readonly catalogue = rxResource({ stream: () => this.#catalogues.load(this.#segment) });
  // A second try for one passenger's events loses nobody's ticks, not even when it fails.
  readonly #loaded = linkedSignal<SurpriseCatalogue | undefined, SurpriseCatalogue>({
    source: () => (this.catalogue.hasValue() ? this.catalogue.value() : undefined),
    computation(answer, previous) {
      const earlier = previous?.value ?? { stock: [], events: [] };
      return answer
        ? { ...answer, events: answer.events.map((own, index) => earlier.events[index] ?? own) }
        : earlier;
    },
  });
  readonly #offers = linkedSignal<SurpriseCatalogue, SurpriseOffer[]>({
    source: this.#loaded,
    computation: (catalogue, previous) =>
      surpriseOffers(catalogue, this.#segment.passenggers).map(
        (offer) => previous?.value.find((earlier) => isSameRow(earlier, offer)) ?? offer,
      ),
  });

  readonly tabs = computed(() =>
    this.#segment.passenggers.map((passenger) => ({
      name: fullName(passenger),
      ...surpriseTab(this.#offers(), passenger.passenggerNumber),
    })),
  );

  /** Missing where they didn't arrive. */
  eventsFor(paxNumber: number) {
    return this.#loaded().events[paxNumber]?.map(({ event }) => ({
      event,
      offers: this.#offers().filter(
        (offer) => offer.paxNumber === paxNumber && offer.item.eventId === event.id,
      ),
    }));
  }

  change(offer: SurpriseOffer, changes: Parameters<typeof withChange>[2]): void {
    this.#offers.update((offers) => withChange(offers, offer, changes));
  }

  saveSurprise(): void {
    const fault = surpriseFault(this.#offers(), this.#loaded().stock);
    if (fault) return void this.#overlays.toast(fault, { position: 'top', color: 'warning', duration: 2000 });
    for (const passenger of this.#segment.passenggers)
      passenger.surpriseSsrs = withTicks(passenger, this.#offers());
    this.#pageState.publishUpdate({ status: 'wondera', state: 'update', data: this.handover });
    this.exit(this.handover.isHaveNextFlight ? 'NEXTFLIGHT' : 'MMB');
  }
}
