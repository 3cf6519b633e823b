import Constants from 'expo-constants';
import { resolveAddresses } from './resolveAddresses';
import type { BuildConfig } from './types';

/** The Android emulator's name for the machine that it runs on, where the local service answers. */
const DEVELOPMENT_ORIGIN = 'http://10.0.2.2:8080';

export const buildConfig: BuildConfig = resolveAddresses(
  Constants.expoConfig?.extra ?? {},
  __DEV__ ? DEVELOPMENT_ORIGIN : undefined,
);
