interface CatalogueEntry {
  title: string;
  /** The seat zone that includes the service. It can't be bought in addition to such a seat. */
  comboWith?: string;
}

/** The services of one kind that the app knows, in the order in which it shows them. */
export class Catalogue {
  readonly codes: readonly string[];

  constructor(readonly entries: Readonly<Record<string, CatalogueEntry>>) {
    this.codes = Object.keys(entries);
  }

  isCombo(code: string, seatZone: string | null | undefined): boolean {
    return !!seatZone && this.entries[code]?.comboWith === seatZone;
  }

  /** The service that a booking has. Of several, the last in the catalogue's order. */
  heldAmong(held: readonly string[]): string | null {
    return this.codes.findLast((code) => held.includes(code)) ?? null;
  }
}

export const LoungeCatalog = new Catalogue({
  LHX: { title: 'Halcyra Lounge' },
  APHL: { title: 'Concordia Lounge' },
  APSL: { title: 'Dazedar Ozaror' },
  LHLP: { title: 'Skyvale Lounge', comboWith: 'JZN' },
});

export const SwabTestCatalog = new Catalogue({
  DDS1: { title: 'Swab Antigen' },
  DDS2: { title: 'Swab PCR' },
});
