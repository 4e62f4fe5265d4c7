// Who may import whom. scripts/folders.ts checks it, together with rings between the app's folders.
import type { ICruiseOptions, IRegularForbiddenRuleType } from 'dependency-cruiser';

/** The app from the ground up. */
const appFolders = [
  'platform',
  'core',
  'shared',
  'api',
  'travel',
  'auth',
  'profile',
  'seats',
  'booking',
  'addons',
  'payment',
  'itinerary',
  'reschedule',
  'check-in',
  'tracking',
  'loyalty',
  'account',
  'inbox',
  'home',
  'quick-book',
  'promo',
  'health',
  'sport',
  'hotel',
  'cargo',
  'shell',
];

/** The local airline from the ground up. */
const airlineFolders = [
  'frame',
  'assets',
  'network',
  'hotels',
  'fares',
  'identity',
  'reservations',
  'seats',
  'check-in',
  'loyalty',
  'payments',
  'sport',
  'cargo',
  'demo',
  'controllers',
  'testing',
];

/**
 * A string, since the rules take their patterns as strings, and raw so that the backslashes reach
 * the regular expression. It matches a path that ends in .test.ts in whatever folder, but of the
 * helper folders just src/testing/. A helper in backend/testing/ without that ending counts as
 * ordinary code.
 */
const testCode = String.raw`\.test\.ts$|^src/testing/`;

/**
 * A violation is a dependency that matches both from and to; an empty object matches everything. A
 * string is short for a path pattern. An object passes unchanged, for conditions that one path
 * can't express, such as pathNot or circular.
 */
const rule = (
  name: string,
  from: string | IRegularForbiddenRuleType['from'],
  to: string | IRegularForbiddenRuleType['to'],
  comment: string,
): IRegularForbiddenRuleType => ({
  name,
  severity: 'error',
  comment,
  from: typeof from === 'string' ? { path: from } : from,
  to: typeof to === 'string' ? { path: to } : to,
});

/** Each folder of `root` imports only from those before it in the list, and there is no folder beside them. */
function inOrder(root: string, folders: readonly string[], advice: string): IRegularForbiddenRuleType[] {
  // For core, at place 1, the slice holds platform and core. The target pattern then matches an
  // import from src/app/shared/, which is an error, but none from src/app/platform/. The + 1 keeps
  // the folder itself in the list; without it, its own files couldn't import each other. The slash
  // inside the lookahead makes a name count as a whole. The patterns need a folder below the root,
  // so a file directly in it matches none of them and takes rules of its own.
  return [
    ...folders.map((folder, place) =>
      rule(
        `${folder}-knows-only-folders-before-it`,
        `^${root}/${folder}/`,
        `^${root}/(?!(${folders.slice(0, place + 1).join('|')})/)[^/]+/`,
        `The folders of ${root}/ have an order: ${folders.join(', ')}. ${advice}`,
      ),
    ),
    rule(
      'every-folder-has-its-place',
      `^${root}/(?!(${folders.join('|')})/)[^/]+/`,
      {},
      `A new folder of ${root}/ takes its place in the order, in dependency-cruiser.config.ts.`,
    ),
  ];
}

/**
 * A dependency has to pass every rule, so one can forbid what the order allows: identity comes
 * before reservations in the list, and reservations-know-no-accounts still keeps them apart. The
 * exception for tests is added to the backend's order after inOrder has built it. The app's order
 * has none: a test in src/app/core/ can't import from src/app/shared/ either.
 */
const forbidden = [
  ...inOrder(
    'src/app',
    appFolders,
    'A feature reaches a later one by an address and a hand-over from travel/. What two need moves down: a client to api/, a record or rule to travel/, a widget to shared/.',
  ),
  rule(
    'no-file-beside-the-folders',
    {},
    '^src/app/[^/]+$',
    'A file directly in src/app/ has no place in the order: through it, any folder could reach any other.',
  ),
  // Any test of the airline may ask the whole of it.
  ...inOrder(
    'backend',
    airlineFolders,
    'What needs two subjects belongs into a later one; what an earlier one needs of a later one comes in as an argument.',
  ).map((order) => ({ ...order, from: { ...order.from, pathNot: testCode } })),
  rule(
    'reservations-know-no-accounts',
    '^backend/reservations/',
    '^backend/identity/',
    'To the reservation system a member is an id. What needs bookings and accounts belongs into a later folder.',
  ),
  rule(
    'parts-do-not-know-the-whole-airline',
    { path: '^backend/(?!(demo|controllers|testing)/)[^/]+/', pathNot: testCode },
    '^backend/[^/]+$',
    'Only controllers and the demo get the World. A part names what it needs, and backend/world.ts hands it over.',
  ),
  rule(
    'app-takes-only-types-from-contract',
    { path: '^src/', pathNot: testCode },
    { path: '^(contract|config)/', dependencyTypesNot: ['type-only'] },
    'The checks in contract/ and config/ would travel to every phone. Write `import type`; a value that both sides need belongs into the app, or arrives in an answer.',
  ),
  rule(
    'only-tests-know-the-backend',
    { path: '^(src|contract|config)/', pathNot: testCode },
    '^(backend|scripts|e2e)/|^src/testing/',
    'backend/, scripts/, e2e/ and src/testing/ exist for development. A shape that app and airline share belongs into contract/.',
  ),
  rule(
    'texts-are-data',
    '^src/texts/',
    '^src/(?!texts/)',
    'src/texts/ holds texts and the list of their files. Code that works with them belongs into core/texts/.',
  ),
  rule(
    'contract-knows-only-zod',
    '^contract/',
    { pathNot: '^contract/|node_modules/zod/' },
    'contract/ says what travels between app and airline, and nothing else. What the airline does with it belongs into backend/, what the app does into src/app/.',
  ),
  rule(
    'config-stands-alone',
    '^config/',
    '^(src|contract|backend|scripts|e2e)/',
    'config/ is read before anything else exists. What uses the settings belongs where it is used.',
  ),
  rule(
    'backend-knows-only-contract-and-config',
    '^backend/',
    '^(src|scripts|e2e)/',
    'backend/ stands for a server elsewhere, which has never seen this app. What both need to know belongs into contract/.',
  ),
  rule(
    'no-ring-of-files',
    '^(src|backend)/',
    { circular: true },
    'Files that need each other, if only for a type or later, are read as one. What both need belongs into a third file.',
  ),
];

/**
 * The rules take effect through validate. Packages in node_modules count as targets but aren't
 * searched further, which is enough for contract-knows-only-zod to see what is imported.
 */
const options: ICruiseOptions = {
  validate: true,
  ruleSet: { forbidden },
  doNotFollow: { path: 'node_modules' },
  // Types count: a folder that needs another one's types needs the folder.
  tsPreCompilationDeps: 'specify',
  tsConfig: { fileName: 'tsconfig.json' },
  enhancedResolveOptions: { exportsFields: ['exports'], conditionNames: ['import', 'types', 'default'] },
};

export default options;
