import { RoutePaths } from '../../core/constants/route-paths';
import { LoungeCatalog } from '../../travel/add-ons/catalogues';
import { type Hub, itineraryOf } from './engine/hub';
import { allowsPremium, allowsProducts } from './engine/insurance';
import { bundleIsComplete, surprisesAreInStock } from './engine/sale-checks';
import * as chosen from './engine/sync/choice-rules';
import * as fare from './engine/sync/fare-rules';
import { onFirstSegment } from './engine/sync/rule';

const wholeContact = ['firstName', 'lastName', 'email', 'mobile'] as const;

/** Rules for choices in the two lists. Unlike the grids, the lists show prices on their tiles. */
const listChoices = [
  chosen.held,
  chosen.insuranceProducts,
  chosen.wrapping,
  chosen.meals,
  chosen.souvenirs,
  chosen.surprises,
  chosen.rapidTest,
  chosen.dining('always'),
  chosen.seats('everySeat'),
  chosen.lounge,
];
const promotions = [fare.themeParkDrink, fare.bxvPromotion];
/** The last rules of the two lists. */
const listEnd = [
  fare.atrBagWithExceptions,
  fare.fareBundle,
  fare.crestlineBenefits,
  chosen.paxServices,
  chosen.swabTest,
  fare.flexibleBundle,
];
/** The first rules of every grid. */
const gridStart = [onFirstSegment(chosen.bags), chosen.insurancePremium, chosen.meals];

const pictureGrid = [
  ...gridStart,
  chosen.souvenirs,
  chosen.rapidTest,
  onFirstSegment(chosen.lounge),
  chosen.dining('onTheWayOut'),
  chosen.seats('changes'),
  fare.flightPlus('FPK', 'HM'),
  ...promotions,
  fare.atrBag,
];

/** Leads to the itinerary that has opened the hub, or to where its road begins. */
function backTo(start: string): Hub['back'] {
  return (query) => itineraryOf(query) ?? { path: start };
}

/** The extras of a guest's new booking, and of one that the public itinerary has opened. */
export const guestHub: Hub = {
  buyer: ({ credentialsb2c }) => credentialsb2c,
  loads: { attempts: 3, offers: true, tierBenefits: false, souvenirs: true },
  insurance: { sells: 'products', allows: allowsProducts },
  rules: [chosen.bagsNotHeld, ...listChoices, fare.flightPlus('FPK', 'FPK'), ...promotions, ...listEnd],
  knowsBundles: true,
  includedLounge: 'setAside',
  sale: {
    checks: [bundleIsComplete, surprisesAreInStock],
    reports: { contact: wholeContact },
    handsOver: ['isFromMyBooking', 'allowSeePrice', 'isJoinTopSpender'],
  },
  payment: '/public/paymentcustomer',
  back: backTo(RoutePaths.HOME_PUBLIC_PATH),
};

/** The same for a member, with the tier's benefits and the bags of promotions and companies. */
export const memberHub: Hub = {
  ...guestHub,
  buyer: ({ credentials }) => credentials,
  loads: { ...guestHub.loads, tierBenefits: true },
  rules: [
    chosen.bagsNotHeld,
    fare.promotionBag,
    ...listChoices,
    fare.flightPlus(),
    ...promotions,
    fare.corporateBag,
    ...listEnd,
  ],
  sale: {
    fields: (credentials) => ({ IsHjnPromo: false, IsTier: credentials.isMemberTrailMiles() }),
    checks: [bundleIsComplete],
    reports: { contact: ['mobile'], alsoAfterSale: true },
    handsOver: [
      'selectedBundles',
      'mileageSummary',
      'trailMilesSummary',
      'hideDetailFare',
      'isJoinTopSpender',
    ],
  },
  payment: RoutePaths.PAYMENT_MEMBER_PATH,
  back: () => ({ path: RoutePaths.HOME_MEMBER_PATH }),
};

/** A made booking on the retail road. */
export const retailHub: Hub = {
  buyer: ({ activeCredentials }) => activeCredentials,
  loads: guestHub.loads,
  insurance: { sells: 'premium', allows: allowsPremium },
  rules: pictureGrid,
  knowsBundles: false,
  lounges: ['LHX'],
  sale: {
    checks: [],
    reports: { contact: wholeContact },
    announces: ({ Departure, Arival, Trip }) =>
      Departure === 'HLP' || (Trip === 'RoundTrip' && Arival === 'HLP'),
    handsOver: ['isFromMyBooking', 'allowSeePrice', 'promo'],
  },
  payment: '/itinerary-retail/payment',
  back: (query) =>
    query.lastname
      ? { path: '/itinerary-retail', queryParams: query }
      : { path: RoutePaths.PAYMENT_PUBLIC_PATH, queryParams: { promo: query.promo } },
};

/** The grid as a component, for use inside any page. */
export const embeddedHub: Hub = {
  ...retailHub,
  insurance: { sells: 'premiumIfOffered', allows: allowsPremium },
  rules: [
    ...gridStart,
    chosen.souvenirs,
    chosen.rapidTest,
    chosen.dining('always'),
    chosen.seats('changes'),
    chosen.lounge,
    fare.flightPlus('FPK', 'FPK'),
    ...promotions,
    fare.atrBag,
  ],
  lounges: LoungeCatalog.codes,
  includedLounge: 'dropped',
  sale: { checks: [], reports: { contact: wholeContact }, handsOver: ['isFromMyBooking', 'allowSeePrice'] },
  payment: guestHub.payment,
  back: guestHub.back,
};

/** The extras of a festival ticket. */
export const festivalHub: Hub = {
  ...retailHub,
  // Without a limit: only the outbound flight counts for it, and that never takes thirty days.
  insurance: { sells: 'premiumIfOffered', allows: () => true },
  sale: embeddedHub.sale,
  payment: guestHub.payment,
  back: backTo('/promobnv'),
};

/** The members' older hub, with five add-ons. */
export const olderHub: Hub = {
  buyer: memberHub.buyer,
  loads: { attempts: 1, sideBySide: true, offers: false, tierBenefits: false, souvenirs: false },
  insurance: retailHub.insurance,
  rules: [
    ...gridStart,
    chosen.dining('onTheWayOut'),
    chosen.seats('changes'),
    fare.flightPlus(),
    ...promotions,
  ],
  knowsBundles: false,
  sale: { checks: [], goesOnUnread: true, handsOver: ['isFromMyBooking', 'allowSeePrice'] },
  payment: memberHub.payment,
  back: memberHub.back,
};
