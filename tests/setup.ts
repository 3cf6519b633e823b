// Without the native runtime react-native-mmkv falls back to its own in-memory store.
jest.mock('react-native-nitro-modules', () => ({ NitroModules: {} }));

jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));

// Its classes extend native ones, so it can't even be imported here.
jest.mock('expo-media-library', () => ({
  Album: { get: jest.fn(), create: jest.fn() },
  Asset: { create: jest.fn() },
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
}));

jest.mock('expo-device', () => ({ isDevice: true }));
jest.mock('expo-store-review', () => ({ isAvailableAsync: jest.fn(async () => true), requestReview: jest.fn() }));
jest.mock('@howincodes/expo-dynamic-app-icon', () => ({ setAppIcon: jest.fn(async (name) => name ?? 'DEFAULT') }));
