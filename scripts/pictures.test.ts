/*
 * Reads the app's sources as text, collects each picture path written in them, and compares the
 * result with the two places that provide pictures. In a path, `${...}` and a trailing slash both
 * become a star, which `families` then replaces with names scraped from other sources. A path with
 * a star but no family keeps its star, so it matches no picture and the test fails.
 */
import { globSync, readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { namedPictures } from '../backend/assets/named-pictures.ts';
import { stations } from '../backend/network/stations.ts';

// The app requests some pictures from the airline's asset store, by their exact paths. All others ship with
// the app. If a picture is missing, the traveller sees a blank.

const read = (file: string) => readFileSync(file, 'utf8');
/** The names that match a pattern in one of the app's files. */
const named = (file: string, pattern = /picture: '(.+?)'/g) =>
  [...read(`src/app/${file}`).matchAll(pattern)].map(([, name]) => name!);

/**
 * Only capital keys indented by exactly two spaces and opening an object count, so deeper entries
 * of the catalogue are left out.
 */
const loungeCodes = named('travel/add-ons/catalogues.ts', /^ {2}([A-Z]+): {/gm);
/**
 * The same codes serve the normal and the small meal pictures. A meal in both sources does no
 * harm, as `paths` is a set.
 */
const mealCodes = [
  ...named('home/dine-shop/menu.json', /"img": "(\w+)"/g),
  ...[...read('backend/reservations/service-table.ts').matchAll(/ meal\('(\w+)'/g)].map(([, code]) => code!),
];
/**
 * `matchAll` needs the g flag and works on a copy of the pattern, so no position carries over from
 * one file to the next.
 */
const wallets = /{ name: '(\w+)'/g;

/** Paths that the app builds from parts, with the possible values of the star. */
const families: Record<string, readonly string[]> = {
  '/pictures/*': named('shell/more/more-menus.component.ts', /sign: '(.+?)'/g).map((sign) => `${sign}.svg`),
  'public/assets/*': named('account/page/card-view.ts', /'(\w+\.png)'/g).map(
    (card) => `imgs/account/${card}`,
  ),
  'public/assets/imgs/ancillary/ICON-*-150X150.png': named(
    'travel/fares/fare-packages.ts',
    /benefit\('(.+?)'/g,
  ),
  'public/assets/imgs/book/schedule/stations/*': stations.map(({ code }) => `${code}.jpg`),
  'public/assets/imgs/home/menu-candy/*': named('home/sheets/home-modal.component.ts'),
  'public/assets/imgs/logo/bank/img-*.svg': named(
    'payment/choice/online-payment.component.ts',
    /klikBca = { name: '(\w+)'/g,
  ),
  'public/assets/imgs/logo/wallet/img-*.svg': [
    ...named('payment/hub/channels.ts', wallets),
    ...named('payment/choice/wallet-payment.component.ts', wallets),
  ],
  'public/assets/imgs/lounge/*.png': [...loungeCodes, 'bundled'],
  'public/assets/imgs/lounge/lounge-*.jpg': loungeCodes.map((code) => code.toLowerCase()),
  'public/assets/imgs/manage-booking/*': named('addons/hubs/screens/grid/grid-tiles.ts'),
  'public/assets/imgs/meals/*.svg': mealCodes,
  'public/assets/imgs/meals/small/s-*.svg': mealCodes,
  'public/assets/imgs/promo/*': named('promo/festival/flights/flight-list.ts'),
  'public/assets/imgs/weather/*.svg': ['sunny', 'partly-cloudy', 'cloudy', 'light-rain', 'thunderstorm'].map(
    (sky) => `weather-${sky}`,
  ),
  'public/assets/latest/banner/*': named('promo/mypromo/favorites.ts', /banner: '(.+?)'/g),
  'public/assets/latest/my-promo/*': named('promo/mypromo/programmes.ts'),
};

/** Every path that the app can ask for. */
const paths = new Set(
  globSync('src/app/**/*.{ts,html}', { exclude: ['**/*.test.ts'] })
    .flatMap((file) => read(file).match(/(public\/assets|\/pictures)\/[^'"`]*/g) ?? [])
    .map((written) => written.replace(/\/$/, '/*').replace(/\${.+?}/g, '*'))
    .flatMap((path) => families[path]?.map((name) => path.replace('*', name)) ?? path),
);

/**
 * Sorted, since `toEqual` also compares the order of arrays.
 */
const asked = (place: string) => [...paths].filter((path) => path.startsWith(place)).sort();

it('asks the airline for the pictures that it has, by the letter', () => {
  // The keys lack the prefix that the app writes. Equality works both ways: a path without a
  // picture fails, and so does a picture without a path.
  const there = [...namedPictures.keys()].map((path) => `public/assets/${path}`);
  expect(asked('public/assets/')).toEqual(there.sort());
});

it('ships all others, and none that nobody asks for', () => {
  // Lists this one folder without descending, so a picture in a subfolder would not match its
  // path.
  const there = readdirSync('src/static/pictures').map((file) => `/pictures/${file}`);
  expect(asked('/pictures/')).toEqual(there.sort());
});
