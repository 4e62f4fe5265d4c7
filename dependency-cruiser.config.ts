// Who may import whom. scripts/folders.ts checks it, together with rings between the app's folders.
import type { ICruiseOptions, IRegularForbiddenRuleType } from 'dependency-cruiser';

const layers = '(platform|core|shared|shell)/';
const features = `(?!${layers})[^/]+/`;
const app = (folders: string) => `^src/app/${folders}`;
const testCode = String.raw`\.test\.ts$|^src/testing/`;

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

const forbidden = [
  rule(
    'platform-knows-only-the-device',
    app('platform/'),
    app('(?!platform/)'),
    'platform/ wraps what the device can do and knows nothing of this app. Code that needs more than the device belongs into core/, or into the feature that uses it.',
  ),
  rule(
    'core-knows-no-screen',
    app('core/'),
    app('(?!core/|platform/)'),
    'core/ serves every screen and knows none. If one feature alone uses this file, it belongs there; else let the screen hand over what core/ needs: an argument, a provider, an event.',
  ),
  rule(
    'shared-knows-no-feature',
    app('shared/'),
    app(`(shell/|${features})`),
    'shared/ holds widgets that any screen may place. What knows a feature belongs into the folder of that feature; what differs between features comes in as an input.',
  ),
  rule(
    'features-do-not-know-the-shell',
    app(features),
    app('shell/'),
    'shell/ places the features, never the other way round. What a feature needs from it belongs into core/ (a service) or shared/ (a widget).',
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
    { circular: true, viaOnly: { dependencyTypesNot: ['type-only', 'dynamic-import'] } },
    'Files that import each other start in an order that nobody chose. What both need belongs into a third file.',
  ),
];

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
