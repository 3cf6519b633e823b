// Without the native runtime react-native-mmkv falls back to its own in-memory store.
jest.mock('react-native-nitro-modules', () => ({ NitroModules: {} }));

jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
