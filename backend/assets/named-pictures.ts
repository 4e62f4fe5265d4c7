/*
 * Maps the paths at which apps request pictures to the names of drawings, so that many paths can
 * share one drawing. Three groups of pairs are built once, when the module loads, and joined in
 * one map: paths listed by hand, meals by code, and stations by the codes of the city scenes. The
 * asset store looks here first and then fetches the drawing by the name it finds. Keys have no
 * leading slash and are spelt as they are after URL decoding, with plain spaces and "&"; names
 * must be in lower case, like the keys of the drawings.
 */
import { cities } from './drawings.ts';

/** The pictures that apps request by fixed paths: folder, file, drawing. */
const folders: Record<string, Record<string, string>> = {
  comingsoon: {
    'Restauran-cs.svg': 'soon-restaurant',
    'Entertain-cs.svg': 'soon-entertainment',
    'MultiPay-cs.svg': 'soon-multi-pay',
    'Transport-cs.svg': 'soon-transport',
  },
  construction: {
    '3819454.jpg': 'hangar',
  },
  imgs: {
    'skyvale-logo.png': 'logo',
    'evermint-logo.svg': 'tail-mark',
    'flight-credit-none.gif': 'no-flight-credit',
  },
  'imgs/Voucher': {
    'Path 1920.png': 'voucher',
    'Icon feather-check-circle.png': 'tick',
    'Icon material-date-range.png': 'calendar',
    'Icon material-confirmation-number.png': 'ticket-number',
    'Path 2162.png': 'my-booking',
    'Group 2331.png': 'clock',
  },
  'imgs/account': {
    'newbie.png': 'card-trailmiles',
    'Vanguard.png': 'card-trailmiles-vanguard',
    'laurel.png': 'card-trailmiles-laurel',
    'Zenith.png': 'card-trailmiles-zenith',
  },
  'imgs/ancillary': {
    'ICON-SEAT-150X150.png': 'seat',
    'ICON-BAGGAGE-150X150.png': 'baggage',
    'ICON-CREST-MENU-150X150.png': 'crest-menu',
    'ICON-ASURANSI-150X150.png': 'insurance',
    'ICON-EARN-TRAILMILES-150X150.png': 'miles',
    'ICON-BOOKING-CHANGE-150X150.png': 'change-date',
    'ICON-PRIORITY-BOARDING-150X150.png': 'priority-boarding',
    'ICON-PRIORITY-BAGGAGE-150X150.png': 'priority-baggage',
  },
  'imgs/book': {
    'flightplus.png': 'flight-plus',
  },
  'imgs/check-in': {
    'i-Working_check-in-not.svg': 'check-in-refused',
    'img-checkin.svg': 'checked-in',
    'img-dangerous-goods.svg': 'dangerous-goods',
  },
  'imgs/commons': {
    'img-empty-flight2.svg': 'no-flights',
    'page-not-found.svg': 'not-found',
    'No flight.png': 'no-flights',
  },
  'imgs/crestline': {
    '5starCovid.png': 'award-safety',
  },
  'imgs/home/header': {
    'skytrx.png': 'award-airline',
    'apex.png': 'award-passengers',
  },
  'imgs/home/menu-candy': {
    'explore-coming-soon.svg': 'soon-explore',
    'flight.png': 'flight',
    'check-in.png': 'check-in',
    'dine-and-shop.png': 'meal',
    'entertainment.png': 'entertainment',
    'hotel.png': 'hotel',
    'tokopedia.png': 'marketplace',
    'tracking-flight.png': 'tracking',
    'shield.png': 'insurance',
    'my-booking.png': 'my-booking',
    'valers.png': 'magazine',
    'restaurant.png': 'restaurant',
    'voucher (2).png': 'voucher',
  },
  'imgs/icon': {
    'payment-pending.svg': 'payment-pending',
    'i-payment trans.svg': 'payment-processing',
    'account-notes.svg': 'notes',
    'padlock.svg': 'padlock',
    'user-bordered-revamp.svg': 'sign-out',
    'account-badge.svg': 'badge',
    'account-clipnotes.svg': 'clip-board',
    'pax-service-revamp.png': 'passenger-service',
    'prebooked-lounge-revamp.png': 'lounge',
    'dine-shop-revamp.svg': 'meal',
    'insurance-revamp.png': 'insurance',
    'wondera-revamp.png': 'gift',
    'zudadaduvi-revamp.png': 'health-test',
    'wrapping.svg': 'wrapping',
  },
  'imgs/logo/bank': {
    'img-klikbca.svg': 'klikbca',
  },
  'imgs/logo/insurance': {
    'i-insurance.svg': 'insurance',
  },
  'imgs/logo/seat': {
    'img-seatmap.svg': 'seat-map-a320',
    'img-seatmap-ATR.svg': 'seat-map-atr',
  },
  'imgs/logo/wallet': {
    'img-linkaja.svg': 'linkaja',
    'img-shopeepay.svg': 'shopeepay',
    'img-ovo.svg': 'ovo',
    'img-indodana.svg': 'indodana',
    'img-dana.svg': 'dana',
    'img-gopay.svg': 'gopay',
  },
  'imgs/lounge': {
    'LHX.png': 'lounge-halcyra',
    'APHL.png': 'lounge-concordia',
    'APSL.png': 'lounge-dazedar',
    'LHLP.png': 'lounge-skyvale',
    'bundled.png': 'lounge',
    'lounge-lhx.jpg': 'lounge-view-at-sea',
    'lounge-aphl.jpg': 'lounge-view-at-dusk',
    'lounge-apsl.jpg': 'lounge-view-at-sunset',
    'lounge-lhlp.jpg': 'lounge-view-in-green',
  },
  'imgs/manage-booking': {
    'Create-Your-Menu.png': 'tray',
    'c19.png': 'health-check',
    'Banner-img.png': 'cabin',
    'doctor.png': 'health-test',
    'lounge.png': 'lounge',
    'Baggage.png': 'baggage',
    'Pick-a-seat.png': 'seat',
    'Dine&Shop.png': 'meal',
    'Insurance.png': 'insurance',
    'ole-ole.png': 'souvenir',
    'surprise-icon.svg': 'gift',
    'wondera-id.jpg': 'surprise',
    'wondera-en.jpg': 'surprise',
    'OTP.png': 'one-time-code',
  },
  'imgs/paxservice': {
    'joumpa.png': 'passenger-service',
    'PASS.png': 'passenger-service',
    'pax-service-tnc-header.jpg': 'airport',
    'pax-service-tnc-header-pass.jpg': 'airport',
  },
  'imgs/promo': {
    'Logo Pop & FOX-05.png': 'hotel',
    'logo-dufan-square.png': 'theme-park',
    'bxv.jpeg': 'promo',
  },
  'imgs/virovudav': {
    'Mask Group 422.png': 'membership',
    'percentage.png': 'discount',
    'smartphone.png': 'smartphone',
    'store.png': 'store',
  },
  'imgs/weather': {
    'weather-sunny.svg': 'weather-sunny',
    'weather-partly-cloudy.svg': 'weather-partly-cloudy',
    'weather-cloudy.svg': 'weather-cloudy',
    'weather-light-rain.svg': 'weather-light-rain',
    'weather-thunderstorm.svg': 'weather-thunderstorm',
    'aiport-dummy.jpg': 'airport',
  },
  'imgs/welcome': {
    'img-greeting-2.svg': 'customer-care',
  },
  'latest/banner': {
    'banner-perjalanan-baru.jpg': 'above-the-clouds',
    'banner-swivo-flight.jpg': 'flexible-flight',
    'banner-produk-tambahan.jpg': 'cabin',
    'banner-kinfolk-pack.jpg': 'family-trip',
  },
  'latest/my-promo': {
    'swivo-flight.png': 'flexible-flight',
    'my-duo.png': 'two-travellers',
    'kinfolk-pack.png': 'family-trip',
    'her-journey.png': 'her-journey',
  },
};

/** The drawings of meals, by their codes as extras or on the menu on board. */
const meals: Record<string, string> = {
  MIKU: 'dish-noodles',
  NGKP: 'dish-fried-rice',
  NREN: 'dish-rendang',
  AYBM: 'dish-chicken',
  NKUN: 'dish-yellow-rice',
  NUDK: 'dish-coconut-rice',
  SATA: 'dish-satay',
  IKBJ: 'dish-fish',
  BAKS: 'dish-soup',
  MGJW: 'dish-fried-noodles',
  SPBO: 'dish-pasta',
  LUMP: 'dish-spring-rolls',
  TEDY: 'dish-children',
  CNJR: 'dish-small-noodles',
  NSTH: 'dish-vegetarian',
  GADO: 'dish-peanut-salad',
  TRSN: 'dish-juice',
  KSGA: 'dish-coffee',
  STCK: 'dish-cake',
  ESKR: 'dish-ice-cream',
  PRCO: 'dish-chocolates',
  FRSL: 'dish-fruit',
  GRSL: 'dish-salad',
  CCSL: 'dish-chicken-salad',
  MLNG: 'dish-fried-rice',
  MLRD: 'dish-rendang',
  MLBL: 'dish-chicken',
  MLPS: 'dish-pasta',
  MLVG: 'dish-vegetarian',
  MLKD: 'dish-children',
  MLSP: 'dish-soup',
};

/**
 * Joins each folder and file with a slash: 'imgs/Voucher' and 'Path 2162.png' give
 * 'imgs/Voucher/Path 2162.png', which leads to 'my-booking'. Folders are flat keys, so 'imgs'
 * doesn't contain 'imgs/Voucher', and a deeper folder needs an entry with its full path. The case
 * of both parts is kept, because the store compares paths exactly. The pairs are "as const" so
 * that they are typed as tuples, which the Map constructor needs, and not as arrays of strings.
 */
const single = Object.entries(folders).flatMap(([folder, files]) =>
  Object.entries(files).map(([file, drawing]) => [`${folder}/${file}`, drawing] as const),
);
/**
 * Gives every code two paths, a large and a small picture with the same drawing: MIKU is at
 * 'imgs/meals/MIKU.svg' and 'imgs/meals/small/s-MIKU.svg', both 'dish-noodles'. flatMap removes
 * just the outer of the two array levels, so whole pairs remain. The entry 'notfound' is an
 * ordinary path that an app must request itself. A code that isn't in the table has no path here
 * and falls back to nothing, so a new meal needs its own entry above.
 */
const ofMeals = Object.entries({ ...meals, notfound: 'meal' }).flatMap(
  ([code, drawing]) =>
    [
      [`imgs/meals/${code}.svg`, drawing],
      [`imgs/meals/small/s-${code}.svg`, drawing],
    ] as const,
);
/**
 * The path keeps the station code as it is written, while the name is put in lower case, because
 * the map of drawings lowers its keys: DPS is requested as 'imgs/book/schedule/stations/DPS.jpg'
 * and drawn by 'dps'. A station added to the city scenes gets its path without a change here.
 * These paths and those of the meals lie in folders that the table above doesn't use, so no group
 * overwrites another when they are joined; for equal paths the last would win.
 */
const ofStations = Object.keys(cities).map(
  (code) => [`imgs/book/schedule/stations/${code}.jpg`, code.toLowerCase()] as const,
);

/** The names of the drawings, by the paths at which apps request them. */
export const namedPictures: ReadonlyMap<string, string> = new Map([...single, ...ofMeals, ...ofStations]);
