import { LoungeCatalog } from '../../../travel/add-ons/catalogues';
import { dining, diningRefusals, longEnoughToDine } from './dining-gates';
import {
  departureIsOpen,
  type Gate,
  hasSwabClinic,
  insurable,
  isOpen,
  notAnAgents,
  notIncluded,
  offers,
  onAllJourneys,
  onRoundTrips,
  returnIsOpen,
  servesMeals,
  swabStations,
  wrappable,
} from './gates';
import type { Opener, Openers } from './opener';

const anyLounge = offers(...LoungeCatalog.codes);
const anyService = offers('PSJD', 'PSJA');

/** Greys every tile of which the gate has something to say, before all else. */
function allBehind(gate: Gate, openers: Openers): Openers {
  return Object.fromEntries(
    Object.entries(openers).map(([addOn, opener]) => [
      addOn,
      { ...opener, greyedBy: [gate, ...(opener.greyedBy ?? [])] },
    ]),
  );
}

function swab(roundTripStations: readonly string[]): Opener {
  return {
    greyedBy: [hasSwabClinic(roundTripStations)],
    gates: [onRoundTrips(departureIsOpen)],
    warning: returnIsOpen,
    leadsOn: [isOpen],
  };
}

/** What the two lists have in common. */
const listOpeners: Openers = {
  seat: { asSheet: true, leadsOn: [] },
  baggage: { asSheet: true, leadsOn: [] },
  paxService: {
    greyedBy: [onAllJourneys(anyService)],
    gates: [onRoundTrips(departureIsOpen), anyService],
    warning: returnIsOpen,
    leadsOn: [isOpen, anyService],
  },
  lounge: { greyedBy: [notIncluded, onAllJourneys(anyLounge)], asSheet: true, leadsOn: [] },
  meals: {
    gates: [notIncluded, departureIsOpen, onRoundTrips(onAllJourneys(servesMeals))],
    asSheet: true,
    leadsOn: [],
  },
  insurance: { greyedBy: [insurable], gates: [departureIsOpen] },
  wondera: { leadsOn: [] },
  swab: swab(['CGK', 'HLP', 'KNO']),
  wrapping: { greyedBy: [wrappable] },
};

/** The seats in a list's own page, in place of the sheet: a closed departure is mentioned while the return is open. */
export const seatPage: Opener = {
  gates: [onAllJourneys(isOpen)],
  warning: departureIsOpen,
  leadsOn: [isOpen],
};

/** A member may pay for what is added to any booking. A guest may not see what an agency's costs. */
export const guestOpeners = allBehind(notAnAgents(), listOpeners);
export const memberOpeners: Openers = { ...listOpeners, swab: swab(swabStations) };

export const retailOpeners: Openers = {
  dining: dining(diningRefusals),
  rapid: {},
  lounge: { greyedBy: [onAllJourneys(offers('LHX'))], asks: 'journeyOrDeparture', gates: [offers('LHX')] },
  baggage: { asks: 'journey' },
  seat: { asks: 'journey' },
  meals: { greyedBy: [onAllJourneys(servesMeals)], asks: 'journeyOrDeparture', gates: [servesMeals] },
  insurance: {},
  souvra: { asks: 'journey' },
};

export const embeddedOpeners = allBehind(notAnAgents(), {
  dining: dining(diningRefusals, longEnoughToDine),
  rapid: { gates: [departureIsOpen] },
  lounge: {
    greyedBy: [onAllJourneys(anyLounge)],
    asks: 'journeyOrDeparture',
    gates: [onRoundTrips(isOpen), anyLounge],
  },
  baggage: { asks: 'journey', gates: [isOpen] },
  seat: { asks: 'journey', gates: [isOpen] },
  meals: { ...retailOpeners.meals, gates: [onRoundTrips(isOpen), servesMeals] },
  insurance: { gates: [departureIsOpen] },
  souvra: { asks: 'journey', gates: [isOpen] },
});

export const festivalOpeners: Openers = {
  ...embeddedOpeners,
  lounge: { ...retailOpeners.lounge, gates: [onRoundTrips(isOpen), offers('LHX')] },
};

const notAnAgentsInEnglish = notAnAgents('Please contact our customer service');

/** The older hub speaks English to everybody. */
export const olderOpeners: Openers = {
  dining: dining({
    abroad: 'International flight not allowed',
    noKitchen: 'Available at Jakarta(CGK), Surabaya(SUB), Denpasar(DPS)',
    connecting: 'Connecting flight not allowed',
    tooLate: 'you can not select this menu unless depature date is 48 hours from now',
    none: 'sorry, Dining Experience is not available in this flight.',
    soldOut: 'sorry, Dining Experience is sold out for this flight.',
  }),
  baggage: { beforeAsking: [notAnAgentsInEnglish], asks: 'journey' },
  seat: { beforeAsking: [notAnAgentsInEnglish], asks: 'journey' },
  meals: { beforeAsking: [notAnAgentsInEnglish], asks: 'journey' },
  insurance: { beforeAsking: [notAnAgentsInEnglish] },
};
