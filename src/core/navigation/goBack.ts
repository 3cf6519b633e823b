import { router } from 'expo-router';

/** One step back. A page opened from a link has nothing behind it: it gives way to `fallbackPath`. */
export function goBackOr(fallbackPath: string): void {
  if (router.canGoBack()) router.back();
  else router.replace(fallbackPath);
}
