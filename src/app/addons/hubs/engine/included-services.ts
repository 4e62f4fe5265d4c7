import type { AddOnItem } from '../../../travel/add-ons/add-on-segment';
import { type Catalogue, LoungeCatalog, SwabTestCatalog } from '../../../travel/add-ons/catalogues';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';

type Field = 'loungeSsr' | 'pcrSwabSsr';

const catalogues: Record<Field, Catalogue> = { loungeSsr: LoungeCatalog, pcrSwabSsr: SwabTestCatalog };

/** Keeps a service out of the sale for as long as the passenger's seat on that very segment includes it. */
export class IncludedServices {
  /** By segment and passenger. */
  readonly #items = new Map<string, AddOnItem>();

  constructor(private readonly field: Field) {}

  /** Sets aside what a seat now includes, and restores the rest. Returns whether anything is set aside. */
  update({ journeys }: AddOnTrip): boolean {
    const { field } = this;
    for (const { segments, seatSegments } of journeys)
      segments.forEach(({ segmentSellKey, passenggers }, segmentIndex) =>
        passenggers.forEach((passenger, index) => {
          const slot = `${segmentSellKey} ${index}`;
          const item = passenger[field] ?? this.#items.get(slot) ?? null;
          const zone = seatSegments[segmentIndex]!.passenggers[index]!.ssr;
          const isIncluded = item && catalogues[field].isCombo(item.ssrCode, zone);
          if (isIncluded) this.#items.set(slot, item);
          else this.#items.delete(slot);
          passenger[field] = isIncluded ? null : item;
        }),
      );
    return this.#items.size > 0;
  }

  forget(): void {
    this.#items.clear();
  }
}
