/*
 * Turns the state of a `CatalogueChoice` into what the lounge page displays: rows of lounges for
 * one passenger, and that passenger's tab. Both functions only read the choice, so they can run
 * again whenever the page recomputes. They share `nameOf` and `logoOf`, which keeps a lounge's
 * name and logo the same in row and tab.
 */
import type { PassengerTab } from '../../../shared/passenger-header/passenger-strip.component';
import { fullName } from '../../../shared/passenger-name';
import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';
import { LoungeCatalog } from '../../../travel/add-ons/catalogues';
import { bundledCode, type CatalogueChoice, type CatalogueKind } from '../frame/services/catalogue-choice';
import type { ServiceOption } from '../frame/services/service-options.component';

export const lounges: CatalogueKind = { catalogue: LoungeCatalog, name: 'lounge' };

const bundledLoungeName = 'Lounge Bundling';

/**
 * The code's case is kept: "LHX" gives "LHX.png".
 */
const logoOf = (code: string) => `public/assets/imgs/lounge/${code}.png`;

/**
 * The journey's own name for a lounge comes first, then the catalogue's title, and the bare code
 * if neither exists.
 */
function nameOf({ journey }: CatalogueChoice, code: string): string {
  if (code === bundledCode) return bundledLoungeName;
  return journey.offers[code]?.ssrName ?? LoungeCatalog.entries[code]?.title ?? code;
}

/** All lounges that the app knows, even if the journey lacks them. If the fare includes one, only that. */
export function loungeOptions(choice: CatalogueChoice, passenger: AddOnPassenger): ServiceOption[] {
  const codes = choice.isIncludedInBundle ? [bundledCode] : LoungeCatalog.codes;
  return codes.map((code) => {
    const row = {
      code,
      logo: logoOf(code),
      title: nameOf(choice, code),
      isChosen: choice.marked(passenger) === code,
      isHeld: choice.bought(passenger) === code,
    };
    const price = choice.getPrice(code);
    // The first rule that fits decides the row. The bundle has to come before the price check, or
    // it could be greyed as unavailable.
    if (code === bundledCode) return { ...row, state: 'locked', note: 'page.lounge.label.bundled' };
    // Compares with undefined, so a price of 0 still counts as offered.
    if (price === undefined) return { ...row, state: 'greyed', note: 'page.lounge.label.unavailable' };
    if (choice.isCombo(passenger, code))
      return { ...row, state: 'greyed', note: 'page.lounge.label.seatCombo' };
    return { ...row, state: choice.isOpenTo(passenger) ? 'open' : 'locked', price };
  });
}

/** `discount`, in percent, is only displayed. It doesn't change the price. */
export function loungeTab(
  choice: CatalogueChoice,
  passenger: AddOnPassenger,
  notSelected: string,
  discount = 0,
): PassengerTab {
  const name = fullName(passenger);
  const code = choice.marked(passenger);
  if (!code) return { name, choice: notSelected, kind: 'nothing' };
  const price = choice.getPrice(code);
  // A discount of 0 or a missing price gives no badge. With 10 and 175,000 the tab reads "Discount
  // 10%" and keeps 175,000.
  const benefit = discount && price ? { text: `Discount ${discount}%`, isShown: true } : undefined;
  return { name, choice: nameOf(choice, code), kind: 'name', logo: logoOf(code), price, benefit };
}
