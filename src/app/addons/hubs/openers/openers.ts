/*
 * Builds the opener lists of six hubs from shared gates. The guest and member lists share one
 * base; the embedded and festival lists extend the retail one; the older hub has its own, with
 * fixed English texts. All are plain data made once on loading, and a hub receives its list
 * through `OPENERS`.
 */
import { LoungeCatalog } from '../../../travel/add-ons/catalogues';
import { dining, diningRefusals, longEnoughToDine } from './dining-gates';
import {
  coversTrip,
  type Gate,
  hasSwabClinic,
  insurable,
  notAnAgents,
  notIncluded,
  offers,
  servesMeals,
  servesMealsSomewhere,
  swabStations,
  wrappable,
} from './gates';
import type { Openers } from './opener';

const anyLounge = offers(...LoungeCatalog.codes);

/** Puts a gate before all others of every tile. If it refuses, the tile is grey. */
function allBehind(gate: Gate, openers: Openers): Openers {
  // Copies each opener, because the member and retail lists use the same objects without this
  // gate. The guest's lounge ends up with the gate, `notIncluded` and `anyLounge`, in that order.
  return Object.fromEntries(
    Object.entries(openers).map(([addOn, opener]) => [
      addOn,
      { ...opener, greyedBy: [gate, ...(opener.greyedBy ?? [])] },
    ]),
  );
}

/** What the two lists have in common. */
const listOpeners: Openers = {
  seat: { asSheet: true },
  baggage: { asSheet: true },
  paxService: { greyedBy: [offers('PSJD', 'PSJA')] },
  lounge: { greyedBy: [notIncluded, anyLounge], asSheet: true },
  meals: { gates: [notIncluded, servesMealsSomewhere], asSheet: true },
  insurance: { greyedBy: [insurable], gates: [coversTrip] },
  wondera: {},
  swab: { greyedBy: [hasSwabClinic(['CGK', 'HLP', 'KNO'])] },
  wrapping: { greyedBy: [wrappable] },
};

/** Guests can't pay for extras of an agency's booking, whose prices they may not see. Members can. */
export const guestOpeners = allBehind(notAnAgents(), listOpeners);
/**
 * Replaces the swab opener as a whole, so the shorter station list of the base no longer applies.
 */
export const memberOpeners: Openers = { ...listOpeners, swab: { greyedBy: [hasSwabClinic(swabStations)] } };

export const retailOpeners: Openers = {
  dining: dining(diningRefusals),
  rapid: {},
  lounge: { greyedBy: [offers('LHX')], asks: 'journeyOrDeparture' },
  baggage: { asks: 'journey' },
  seat: { asks: 'journey' },
  meals: { greyedBy: [servesMeals], asks: 'journeyOrDeparture' },
  insurance: { gates: [coversTrip] },
  souvra: { asks: 'journey' },
};

/**
 * The given lounge gate replaces the retail one, while the question for a journey is kept.
 */
function guestGrid(lounge: Gate): Openers {
  return allBehind(notAnAgents(), {
    ...retailOpeners,
    dining: dining(diningRefusals, longEnoughToDine),
    lounge: { ...retailOpeners.lounge, greyedBy: [lounge] },
  });
}

export const embeddedOpeners = guestGrid(anyLounge);
export const festivalOpeners = guestGrid(offers('LHX'));

/**
 * Used in `gates` and not in `greyedBy`, so the tiles keep their colour and only a tap shows the
 * text.
 */
const notAnAgentsInEnglish = notAnAgents('Please contact our customer service');

/** The older hub's messages are always in English. */
export const olderOpeners: Openers = {
  dining: dining({
    abroad: 'International flight not allowed',
    noKitchen: 'Available at Jakarta(CGK), Surabaya(SUB), Denpasar(DPS)',
    connecting: 'Connecting flight not allowed',
    tooLate: 'you can not select this menu unless departure date is 48 hours from now',
    none: 'sorry, Dining Experience is not available in this flight.',
    soldOut: 'sorry, Dining Experience is sold out for this flight.',
  }),
  baggage: { gates: [notAnAgentsInEnglish], asks: 'journey' },
  seat: { gates: [notAnAgentsInEnglish], asks: 'journey' },
  meals: { gates: [notAnAgentsInEnglish], asks: 'journey' },
  insurance: { gates: [notAnAgentsInEnglish, coversTrip] },
};
