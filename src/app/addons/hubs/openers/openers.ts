import { LoungeCatalog } from '../../../travel/add-ons/catalogues';
import { dining, diningRefusals, longEnoughToDine } from './dining-gates';
import {
  departureIsOpen,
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

function swab(roundTripStations: readonly string[]): Opener {
  return {
    greyedBy: [hasSwabClinic(roundTripStations)],
    gates: [onRoundTrips(departureIsOpen)],
    warning: returnIsOpen,
    leadsOn: [isOpen],
  };
}

export const guestOpeners: Openers = {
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

export const memberOpeners: Openers = { ...guestOpeners, swab: swab(swabStations) };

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

export const embeddedOpeners: Openers = {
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
};

export const festivalOpeners: Openers = {
  ...embeddedOpeners,
  lounge: { ...retailOpeners.lounge, gates: [onRoundTrips(isOpen), offers('LHX')] },
};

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
  baggage: { beforeAsking: [notAnAgents], asks: 'journey' },
  seat: { beforeAsking: [notAnAgents], asks: 'journey' },
  meals: { beforeAsking: [notAnAgents], asks: 'journey' },
  insurance: { beforeAsking: [notAnAgents] },
};
