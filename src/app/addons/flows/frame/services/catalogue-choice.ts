import { type Signal, signal, type WritableSignal } from '@angular/core';
import {
  type AddOnItem,
  type AddOnPassenger,
  type AddOnSegment,
  oneOf,
} from '../../../../travel/add-ons/add-on-segment';
import type { Catalogue } from '../../../../travel/add-ons/catalogues';
import { priceOf } from '../../../../travel/add-ons/offers';
import { getAutoSelected } from '../../../../travel/fares/flight-bundling-utils';
import type { SeatSegment } from '../../../../travel/seats/seat-segment';
import type { OfferedServices } from './offered-services';

/** A kind of service of which a passenger has at most one on a journey. */
export interface CatalogueKind {
  catalogue: Catalogue;
  /** Its name in fare bundles and in the passengers' records. */
  name: 'lounge' | 'pcrSwab';
}

export interface ServedJourney {
  segments: AddOnSegment[];
  seatSegments: readonly SeatSegment[];
  offers: OfferedServices;
  bundle: string | null | undefined;
}

/** Stands for the service that comes with the fare. */
export const bundledCode = 'bundled';

/** The choice of lounges or swab tests for a journey. Writes directly into the first segment's records. */
export class CatalogueChoice {
  readonly #passengers: WritableSignal<readonly AddOnPassenger[]>;

  /** Changes with every choice. */
  readonly passengers: Signal<readonly AddOnPassenger[]>;
  readonly isIncludedInBundle: boolean;

  constructor(
    private readonly kind: CatalogueKind,
    readonly journey: ServedJourney,
  ) {
    // The records change in place, so the same list must count as a change.
    this.#passengers = signal(journey.segments[0]!.passenggers, { equal: () => false });
    this.passengers = this.#passengers.asReadonly();
    this.isIncludedInBundle = getAutoSelected(journey.bundle ?? '').includes(kind.name);
  }

  /** Rupiah. What isn't offered has no price. */
  getPrice(code: string): number | undefined {
    return priceOf(this.journey.offers[code]);
  }

  bought(passenger: AddOnPassenger): string | null {
    return passenger[`${this.kind.name}Bought`];
  }

  /** The passenger's service: the fare's, the chosen or the booked one. Empty if there is none. */
  marked(passenger: AddOnPassenger): string {
    if (this.isIncludedInBundle) return bundledCode;
    return passenger[`${this.kind.name}Ssr`]?.ssrCode ?? this.bought(passenger) ?? '';
  }

  /** Whether the passenger's seat includes the service. */
  isCombo(passenger: AddOnPassenger, code: string): boolean {
    const seat = this.journey.seatSegments[0]?.passenggers[passenger.passenggerNumber];
    return !!seat?.unitDesignator && this.kind.catalogue.isCombo(code, seat.ssr);
  }

  /** Whether the passenger can choose: neither the fare nor the booking has such a service yet. */
  isOpenTo(passenger: AddOnPassenger): boolean {
    return !this.isIncludedInBundle && !this.bought(passenger);
  }

  choose(passenger: AddOnPassenger, code: string): void {
    const price = this.getPrice(code);
    if (price === undefined || !this.isOpenTo(passenger) || this.isCombo(passenger, code)) return;
    this.#write(passenger, oneOf(code, price));
  }

  reset(passenger: AddOnPassenger): void {
    this.#write(passenger, null);
  }

  #write(passenger: AddOnPassenger, item: AddOnItem | null): void {
    passenger[`${this.kind.name}Ssr`] = item;
    this.#passengers.update((same) => same);
  }
}
