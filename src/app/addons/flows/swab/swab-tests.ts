/*
 * Translates the state of a catalogue choice into what the swab screen displays: a row for each
 * offered test and a tab for each passenger. Both ask `choice.marked` for the current test, so the
 * row and the tab agree.
 */
import type { PassengerTab } from '../../../shared/passenger-header/passenger-strip.component';
import { fullName } from '../../../shared/passenger-name';
import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';
import { SwabTestCatalog } from '../../../travel/add-ons/catalogues';
import type { CatalogueChoice, CatalogueKind } from '../frame/services/catalogue-choice';
import type { ServiceOption } from '../frame/services/service-options.component';

export const swabTests: CatalogueKind = { catalogue: SwabTestCatalog, name: 'pcrSwab' };

/** The tests that the journey offers. One that the passenger can't choose has only the product's name. */
export function swabOptions(choice: CatalogueChoice, passenger: AddOnPassenger): ServiceOption[] {
  // An empty array adds nothing to a flatMap, so a code that the journey doesn't offer leaves no
  // gap. A row opens only with a price above 0: a test listed at 0 keeps its full title but is
  // greyed.
  return SwabTestCatalog.codes.flatMap((code) => {
    const offer = choice.journey.offers[code];
    if (!offer) return [];
    const price = choice.getPrice(code);
    const isCombo = choice.isCombo(passenger, code);
    const isOpen = choice.isOpenTo(passenger) && !isCombo;
    return {
      code,
      title: isOpen ? offer.ssrName : 'ZudaDaduvi',
      note: choice.isIncludedInBundle ? 'pcrSwab.label.bundled' : undefined,
      price: isCombo ? undefined : price,
      isChosen: choice.marked(passenger) === code,
      isHeld: choice.bought(passenger) === code,
      state: isOpen && price ? 'open' : 'greyed',
    };
  });
}

/** A test that is bought already costs nothing more. */
export function swabTab(choice: CatalogueChoice, passenger: AddOnPassenger): PassengerTab {
  // The price is that of the passenger's own `pcrSwabSsr`, not of the offer, so it is 0 while that
  // is null, even if a test is marked. A dash stands for no mark or one that isn't offered.
  return {
    name: fullName(passenger),
    choice: choice.journey.offers[choice.marked(passenger)]?.ssrName ?? '-',
    kind: 'name',
    price: passenger.pcrSwabSsr?.price ?? 0,
  };
}
