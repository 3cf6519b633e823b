const preset = require('jest-expo/android/jest-preset');

// Published as ES modules, which Jest must compile too.
const esm =
  'tamagui @tamagui lucide-react-native @legendapp/list nitro-core zod date-fns better-auth @better-auth @better-fetch ' +
  'better-call nanostores defu jose uncrypto @noble rou3 posthog-react-native @posthog';

const [babelJest, babelOptions] = preset.transform['\\.[jt]sx?$'];
const compile = [babelJest, { ...babelOptions, plugins: ['@babel/plugin-transform-dynamic-import'] }];

module.exports = {
  ...preset,
  resolver: '<rootDir>/tests/resolver.js',
  testTimeout: 30_000,
  testMatch: ['<rootDir>/{src,tests}/**/*.test.{ts,tsx}'],
  moduleNameMapper: {
    ...preset.moduleNameMapper,
    '^@/(.*)$': '<rootDir>/src/$1',
    '^expo-notifications$': '<rootDir>/src/platform/notifications/expo-notifications.testing.ts',
    '^expo-sqlite$': '<rootDir>/src/platform/database/expo-sqlite.testing.ts',
  },
  setupFiles: [...preset.setupFiles, '<rootDir>/tests/setup.ts'],
  setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), '<rootDir>/tests/hermes.ts'],
  transform: { ...preset.transform, '\\.[jt]sx?$': compile, '\\.mjs$': compile },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((p) =>
    p.replace('(.pnpm|', `(.pnpm|${esm.replaceAll(' ', '|')}|`),
  ),
};
