import { useFonts } from 'expo-font';
import { faces } from './faces';

/** `loaded` also turns true when loading failed: the system's font serves as well. */
export function useAppFonts(): { loaded: boolean } {
  const [isLoaded, error] = useFonts(faces);
  return { loaded: isLoaded || error !== null };
}
