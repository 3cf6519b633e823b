import { hideAsync, preventAutoHideAsync, setOptions } from 'expo-splash-screen';
import { SPLASH_FADE_MS } from './types';

/** Keeps the splash screen up until `releaseSplash`. Fails when the platform refuses; the app may go on without the hold. */
export async function holdSplash(): Promise<void> {
  setOptions({ fade: true, duration: SPLASH_FADE_MS });
  await preventAutoHideAsync();
}

/** Fades the splash screen out. Harmless when it has gone already. */
export const releaseSplash = (): Promise<void> => hideAsync();
