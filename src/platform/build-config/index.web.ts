import Constants from 'expo-constants';
import { resolveAddresses } from './resolveAddresses';
import type { BuildConfig } from './types';

export const buildConfig: BuildConfig = resolveAddresses(Constants.expoConfig?.extra ?? {}, location.origin);
