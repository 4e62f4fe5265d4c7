/*
 * Keeps the surprises being chosen for the passengers of the first segment. The catalogue is
 * loaded for that segment and turned into a list of offers, from which the tabs and the events of
 * each passenger are derived. Changes replace that list, and saving checks it against the stock
 * before it writes to the passengers, publishes the handover and leaves. The handover must be in
 * the page state before this store is created.
 */
import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { fullName } from '../../../shared/passenger-name';
import { injectFlowExit } from '../frame/add-on-flow';
import { SurpriseCatalogueService } from './surprise-catalogue.service';
import {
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

  readonly catalogue = rxResource({ stream: () => this.#catalogues.load(this.#segment.segmentSellKey) });
  /**
   * `value()` throws while the resource is in error, hence the check with `hasValue()` first.
   */
  readonly #loaded = computed(() => (this.catalogue.hasValue() ? this.catalogue.value() : undefined));
  /**
   * Starts anew from the passengers' records whenever a catalogue arrives, so unsaved ticks don't
   * outlive a reload. The list is empty while loading and after a failure.
   */
  readonly #offers = linkedSignal((): SurpriseOffer[] => {
    const loaded = this.#loaded();
    return loaded ? surpriseOffers(loaded, this.#segment.passenggers) : [];
  });

  readonly tabs = computed(() =>
    this.#segment.passenggers.map((passenger) => ({
      name: fullName(passenger),
      ...surpriseTab(this.#offers(), passenger.passenggerNumber),
    })),
  );

  /** Undefined until the events are loaded. */
  eventsFor(paxNumber: number) {
    return this.#loaded()?.events.map(({ event }) => ({
      event,
      offers: this.#offers().filter(
        (offer) => offer.paxNumber === paxNumber && offer.item.eventId === event.id,
      ),
    }));
  }

  change(offer: SurpriseOffer, changes: Parameters<typeof withChange>[2]): void {
    this.#offers.update((offers) => withChange(offers, offer, changes));
  }

  /**
   * A fault ends this before any record is touched, so either all passengers are written or none.
   */
  saveSurprise(): void {
    const fault = surpriseFault(this.#offers(), this.#loaded()?.stock ?? []);
    if (fault) return void this.#overlays.toast(fault, { position: 'top', color: 'warning', duration: 2000 });
    for (const passenger of this.#segment.passenggers)
      passenger.surpriseSsrs = withTicks(passenger, this.#offers());
    // Must follow the loop: the handover holds the same passenger objects that were just changed.
    this.#pageState.publishUpdate({ status: 'wondera', state: 'update', data: this.handover });
    this.exit(this.handover.isHaveNextFlight ? 'NEXTFLIGHT' : 'MMB');
  }
}
