import { Hono } from 'hono';
import { drawings } from './assets/drawings.ts';

/**
 * The airline's asset store. A picture is known by its name alone: folder and ending of the address don't
 * matter, so an app that asks for "imgs/cities/DPS.png" gets the scene "dps". Only drawings of the list are
 * ever answered; an address never leads to a file.
 */
export function assetStore(): Hono {
  const store = new Hono();
  store.get('*', (context) => {
    const name = nameIn(context.req.path);
    return context.body(find(name)?.() ?? placeholder(name), 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'max-age=3600',
      'Access-Control-Allow-Origin': '*',
    });
  });
  return store;
}

/** Whether an address gets a drawing of its own, and not the placeholder. */
export function isDrawn(path: string): boolean {
  return !!find(nameIn(path));
}

/** Under which other names screens ask for a drawing. */
export const otherNames: Record<string, string> = {
  // Brand and awards
  logo: 'skyvale-logo, logo-skyvale',
  'tail-mark': 'evermint-logo',
  crestline: 'logo-kv-colored-header',
  'award-safety': '5starcovid',
  'award-airline': 'skytrx, 4starskytrax',
  'award-passengers': 'apex',
  'award-travellers': 'tripadvisor',

  // Empty and waiting screens
  'no-flights': 'empty-flight2, no-flight',
  'not-found': 'page-not-found',
  'customer-care': 'greeting-2, contact',
  'payment-processing': 'payment-trans',
  'check-in-refused': 'working-check-in-not',
  'checked-in': 'checkin',
  'one-time-code': 'otp',
  'no-flight-credit': 'flight-credit-none',
  'health-check': 'c19',
  membership: 'mask-group-422',
  hangar: '3819454',
  'soon-restaurant': 'restauran-cs',
  'soon-entertainment': 'entertain-cs',
  'soon-multi-pay': 'multipay-cs',
  'soon-transport': 'transport-cs',
  'soon-explore': 'explore-coming-soon',

  // Benefits and extras
  seat: 'pick-a-seat',
  baggage: 'baggage25',
  insurance: 'asuransi, shield',
  miles: 'earn-trailmiles, mileage',
  'change-date': 'booking-change, changedate',
  meal: 'meals, dine-shop, dine-and-shop, notfound',
  'crest-menu': 'krvm',
  lounge: 'prebooked-lounge, bundled, lhx, lhx1, aphl, apsl, lhlp, lkrv',
  'passenger-service': 'pax-service, concierge, joumpa, pass',
  gift: 'wondera, surprise-icon, merchandise',
  souvenir: 'ole-ole, souvra',
  'health-test': 'doctor, zudadaduvi, free-pcr, free-antigen, gratis-pcr-ind, gratis-antigen',

  // Services and partners
  marketplace: 'tokopedia',
  magazine: 'valers',
  tracking: 'tracking-flight',
  voucher: 'voucher-2, cutting, path-1920',
  'theme-park': 'logo-dufan-square',
  hotel: 'logo-pop-fox-05',
  promo: 'bxv',

  // Signs on seats, in lists and forms
  'picked-seat': 'pick-seat',
  unavailable: 'seat-unvailable',
  cancel: 'icons8-cancel-104',
  passenger: 'pax, awesome-user-circle',
  avatar: 'user-circle',
  'sign-out': 'user-bordered',
  notes: 'account-notes',
  'clip-board': 'account-clipnotes',
  badge: 'account-badge',
  discount: 'percentage',
  growth: 'graph',
  headset: 'callcenter-1',
  telephone: 'question-1',
  envelope: 'question-2',
  globe: 'question-3',
  camera: 'instagram',
  bird: 'twitter',
  friends: 'facebook',
  office: 'basecamp',
  tick: 'feather-check-circle',
  calendar: 'material-date-range',
  'ticket-number': 'material-confirmation-number',
  'my-booking': 'path-2162',
  clock: 'group-2331',
  sort: 'sortby',
  information: 'detail',
  'flight-plus': 'flightplus',
  'route-arrow': 'arrow-dot',
  'weather-rain': 'weather-light-rain',

  // Banners, page heads and cards
  'above-the-clouds': 'perjalanan-baru',
  cabin: 'banner-img, produk-tambahan',
  tray: 'create-your-menu',
  surprise: 'wondera-id, wondera-en, event-1',
  'lounge-view': 'lounge-lhx, lounge-aphl, lounge-apsl, lounge-lhlp',
  airport: 'aiport-dummy, city-0, pax-service-tnc-header, pax-service-tnc-header-pass',
  beach: 'beach-2',
  landmarks: 'indonesia-building',
  'flexible-flight': 'swivo-flight',
  'two-travellers': 'my-duo, event-2',
  'family-trip': 'kinfolk-pack',
  sport: 'valesport',
  'card-trailmiles': 'newbie',
  'card-trailmiles-laurel': 'laurel',
  'card-trailmiles-vanguard': 'vanguard',
  'card-trailmiles-zenith': 'zenith',

  // Aircraft and cabins
  'aircraft-a320': 'a320, svr1',
  'aircraft-a330': 'a330',
  'aircraft-atr': 'atr',
  'seat-map-a320': 'seatmap',
  'seat-map-atr': 'seatmap-atr',

  // Meals and gifts on board, by the code that sells or shows them
  'dish-fried-rice': 'mlng, ngrs, ngkp',
  'dish-rendang': 'mlrd, dxm2, nren',
  'dish-chicken': 'mlbl, dxm3, aybm',
  'dish-pasta': 'mlps, spbo',
  'dish-vegetarian': 'mlvg, nsth',
  'dish-children': 'mlkd, tedy',
  'dish-soup': 'mlsp, dxs3, baks',
  'dish-satay': 'dxm1, sata',
  'dish-fruit': 'dxr1, frsl',
  'dish-spring-rolls': 'dxr2, lump',
  'dish-chilli': 'dxs1',
  'dish-pickles': 'dxs2',
  'dish-cake': 'sid1, stck',
  'dish-chocolates': 'sid3, prco',
  'dish-juice': 'fdrk, dxr3, trsn',
  'dish-coffee': 'perk-kopi, svr3, dxr4, ksga',
  'dish-noodles': 'miku',
  'dish-yellow-rice': 'nkun',
  'dish-coconut-rice': 'nudk',
  'dish-fish': 'ikbj',
  'dish-fried-noodles': 'mgjw',
  'dish-small-noodles': 'cnjr',
  'dish-peanut-salad': 'gado',
  'dish-ice-cream': 'eskr',
  'dish-salad': 'grsl',
  'dish-chicken-salad': 'ccsl',
  'gift-flowers': 'sid2',
  'gift-pouch': 'svr2',
};

const drawingOf = new Map(
  Object.entries(otherNames).flatMap(([drawing, names]) => names.split(', ').map((name) => [name, drawing])),
);

/** What stands round many a name and says only how large or how new the picture is, or where it's shown. */
const wrapping = /^(img|icon|i|s|city|banner|menu)-|-(revamp|benefits|150x150)$/g;

function find(name: string): (() => string) | undefined {
  const whole = name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');
  for (const key of [whole, whole.replace(wrapping, '')]) {
    const drawing = drawings.get(drawingOf.get(key) ?? key);
    if (drawing) return drawing;
  }
  return undefined;
}

/** The last part of an address without its ending. What is still encoded there is no letter, and so doesn't count. */
function nameIn(path: string): string {
  return path
    .slice(path.lastIndexOf('/') + 1)
    .replace(/\.\w+$/, '')
    .replace(/%[0-9a-f]{2}/gi, ' ');
}

/** What stands in for a picture that isn't drawn: a quiet landscape that says which one it is. */
function placeholder(name: string): string {
  const label = (name.length > 30 ? `${name.slice(0, 29)}…` : name).replace(
    /[&<>"']/g,
    (character) => `&#${character.charCodeAt(0)};`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200" preserveAspectRatio="xMidYMid slice" role="img" aria-label="${label}">
  <path fill="#f0f9f3" d="M0 0h320v200H0z"/><path fill="#dff0e4" d="M0 150q80-34 160-8t160-12v70H0z"/>
  <path fill="none" stroke="#9ccbad" stroke-width="3" stroke-linecap="round" stroke-dasharray=".1 8" d="M70 104q90-78 180 0"/>
  <circle cx="70" cy="104" r="6" fill="#fff" stroke="#008c3c" stroke-width="3"/><circle cx="250" cy="104" r="7" fill="#008c3c"/>
  <text x="160" y="134" text-anchor="middle" font-family="system-ui,sans-serif" font-size="14" font-weight="600" fill="#55635a">${label}</text>
</svg>`;
}
