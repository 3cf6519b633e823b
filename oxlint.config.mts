import { readdirSync } from 'node:fs';
import { defineConfig, type OxlintOverride } from 'oxlint';

/** From the top down: a layer may import those below it. The three of the ground know nothing of each other. */
const layers = ['routes', 'shell', 'features', 'ui', 'core'];
const ground = ['domain', 'platform', 'locales'];

/** From the top down: a feature may import those below it. */
const features = [
  'settings',
  'auth',
  'home',
  'social',
  'notifications',
  'games',
  'proposals',
  'scan',
  'viewer',
  'library',
  'trading',
  'catalogue',
  'photocards',
  'chat',
  'collection',
  'engagement',
  'collectors',
  'offline',
  'sync',
];

const unplaced = readdirSync(new URL('src/features', import.meta.url)).filter((name) => !features.includes(name));
if (unplaced.length > 0) throw new Error(`Give ${unplaced.join(', ')} a place in the order of the features`);

type Pattern = { regex: string; message: string };

const above = (name: string, order: string[]) => order.slice(0, order.indexOf(name));

const noLayers = (names: string[]): Pattern => ({
  regex: `^(@/|(\\.\\./)+)(${names.join('|')})(/|$)`,
  message: 'Imports run downwards only: routes, shell, features, ui, core, then domain, platform and locales.',
});
const noFeatures = (names: string[]): Pattern => ({
  regex: `^(@/features/|(\\.\\./)+)(${names.join('|')})(/|$)`,
  message: 'This feature stands higher. Move what both need down, or pass it in from the screen above.',
});
const noDevice: Pattern = {
  regex: '^(expo-([a-qs-z]|r[^o])|react-native-(mmkv|keyboard-controller)|@react-native-community/|@sentry/|posthog-)',
  message: 'Device modules are reached through src/platform.',
};
const noScreens: Pattern = {
  regex: '^(react|react-native|expo|@tamagui|tamagui)([-/]|$)',
  message: 'The domain stands alone: the local service runs it too.',
};
const onlyDomain: Pattern = {
  regex: `^(@/(${[...layers, 'platform'].join('|')})|(\\.\\./)+(src|scripts|e2e))/`,
  message: 'Of the app and its scripts, the service takes only the domain and the list of languages.',
};

const noWindowSize = ['react-native', 'tamagui'].map((name) => ({
  name,
  importNames: ['useWindowDimensions', 'Dimensions'],
  message: 'In a wide browser window the app is narrower than the window: take useScreenSize.',
}));

const noRawKitParts = {
  name: 'tamagui',
  importNames: ['Button', 'H1', 'H2', 'H3', 'H4', 'H5', 'H6', 'Heading', 'Spinner', 'Switch'],
  message: 'Take Button, Heading, AppSpinner or AppSwitch from src/ui.',
};

const restrict = (folder: string, ...patterns: Pattern[]) => ({
  files: [`${folder}/**`],
  rules: {
    'no-restricted-imports': ['error', { patterns, paths: [...noWindowSize, noRawKitParts] }] satisfies [
      'error',
      object,
    ],
  },
});
const besideGround = (name: string) => noLayers([...layers, ...ground.filter((other) => other !== name)]);

const notOnPhone = "The phone's engine lacks it, though Node and the browser have it.";
/** `tests/hermes.ts` takes the same away from the tests. Files with ".web" in their name run in the browser only. */
const onlyWhatHermesHas: OxlintOverride = {
  files: ['src/**'],
  excludeFiles: ['**/*.web.*'],
  rules: {
    'no-restricted-properties': [
      'error',
      { property: 'toSorted', message: `${notOnPhone} Sort a copy: [...items].sort().` },
      { object: 'Array', property: 'fromAsync', message: notOnPhone },
      { object: 'RegExp', property: 'escape', message: notOnPhone },
      { object: 'Symbol', property: 'dispose', message: notOnPhone },
      { object: 'Symbol', property: 'asyncDispose', message: notOnPhone },
      { object: 'Symbol', property: 'species', message: notOnPhone },
      { object: 'JSON', property: 'rawJSON', message: notOnPhone },
      {
        property: 'localeCompare',
        message: 'On Android each call builds a new collator. Take compareTexts, or a plain sort() for ids.',
      },
      {
        object: 'Intl',
        allowProperties: ['Collator', 'NumberFormat', 'DateTimeFormat', 'getCanonicalLocales'],
        message: notOnPhone,
      },
    ],
    'no-restricted-globals': [
      'error',
      ...['Atomics', 'Float16Array', 'SharedArrayBuffer', 'WebAssembly'].map((name) => ({ name, message: notOnPhone })),
    ],
  },
};

export default defineConfig({
  plugins: ['typescript', 'react', 'import', 'unicorn', 'oxc', 'promise', 'jest'],
  categories: { correctness: 'error', suspicious: 'error' },
  rules: {
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'error',
    'import/no-cycle': ['error', { ignoreTypes: false }],
    'react/react-in-jsx-scope': 'off',
    'import/no-unassigned-import': 'off',
    'typescript/unbound-method': 'off',
    'react/no-unstable-nested-components': ['error', { allowAsProps: true }],
    'react/capitalized-calls': 'off',
    'eslint/no-shadow': 'off',
    'typescript/consistent-return': 'off',
    'typescript/no-unsafe-type-assertion': 'off',
    // It asks for `toSorted`, which the phone lacks.
    'unicorn/no-array-sort': 'off',
  },
  // For a file that several of them match, the last one counts.
  overrides: [
    restrict('src/routes', noDevice),
    ...layers.slice(1).map((layer) => restrict(`src/${layer}`, noLayers(above(layer, layers)), noDevice)),
    ...features
      .slice(1)
      .map((feature) =>
        restrict(
          `src/features/${feature}`,
          noFeatures(above(feature, features)),
          noLayers(['routes', 'shell']),
          noDevice,
        ),
      ),
    restrict('src/platform', besideGround('platform')),
    restrict('src/locales', besideGround('locales'), noDevice),
    restrict('src/domain', besideGround('domain'), noScreens),
    restrict('service', onlyDomain),
    // It finds the card in a photo with the very routines of the app's crop editor.
    { files: ['service/rest/scan/cutOutCard.ts'], rules: { 'no-restricted-imports': 'off' } },
    onlyWhatHermesHas,
    { files: ['tests/phone/routes.test.ts'], rules: { 'jest/expect-expect': 'off' } },
    {
      files: ['service/**/*.test.ts'],
      rules: {
        'typescript/no-floating-promises': [
          'error',
          { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'describe'] }] },
        ],
      },
    },
  ],
  ignorePatterns: ['dist*', 'android', '.expo', '.cache'],
});
