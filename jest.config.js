const preset = require('jest-expo/android/jest-preset');

// Published as ES modules, which Jest must compile too.
const esm = [
  'tamagui',
  '@tamagui',
  'lucide-react-native',
  '@legendapp/list',
  'nitro-core',
  'better-auth',
  '@better-auth',
  '@better-fetch',
  'nanostores',
  'defu',
  'jose',
  'uncrypto',
  '@noble',
  'zod',
  'better-call',
  'rou3',
  'date-fns',
  'posthog-react-native',
  '@posthog',
];

module.exports = {
  ...preset,
  resolver: '<rootDir>/tests/resolver.js',
  testTimeout: 30_000,
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  moduleNameMapper: { ...preset.moduleNameMapper, '^@/(.*)$': '<rootDir>/src/$1' },
  setupFiles: [...preset.setupFiles, '<rootDir>/tests/setup.ts'],
  transform: { ...preset.transform, '\\.mjs$': preset.transform['\\.[jt]sx?$'] },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((p) => p.replace('(.pnpm|', `(.pnpm|${esm.join('|')}|`)),
};
