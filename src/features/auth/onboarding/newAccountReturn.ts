import { usePathname, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { Platform } from 'react-native';
import { routes } from '@/core/navigation/routes';

const NEW_ACCOUNT_PATH = routes.usernameSetup({ newAccount: true });
/** The session follows within seconds; later sign-ins must not inherit the path. */
const VALID_MS = 60_000;

let rememberedAt: number | undefined;

/** Has the username set-up opened as soon as the signed-in pages stand: their guard drops a path that comes earlier. */
export function rememberNewAccount(): void {
  rememberedAt = Date.now();
}

/** To be called when a sign-in begins: the account that was expected has not come, and this one may be old. */
export function forgetNewAccount(): void {
  rememberedAt = undefined;
}

const isNewAccountExpected = () => rememberedAt !== undefined && Date.now() - rememberedAt < VALID_MS;

// On the web, Google and Apple lead back by loading the app anew at this address.
if (
  Platform.OS === 'web' &&
  typeof location !== 'undefined' &&
  location.pathname + location.search === NEW_ACCOUNT_PATH
)
  rememberNewAccount();

/**
 * The path that the router may follow for a link into the app, or null for none.
 *
 * A return from Google or Apple carries the new session. The session client reads that link by itself; the router must
 * not see it, or the session would end up in a page's parameters.
 */
export function takeIncomingPath(path: string, isInitial: boolean): string | null {
  const url = URL.parse(path, 'app:///');
  // A link from elsewhere may hold anything, and an address that can't be read would end the app.
  if (!url) return isInitial ? routes.home() : null;
  if (!url.searchParams.has('cookie')) return path;
  url.searchParams.delete('cookie');
  if ((url.pathname + url.search).endsWith(NEW_ACCOUNT_PATH)) rememberNewAccount();
  return isInitial ? routes.home() : null;
}

/**
 * Stands in the layout of the signed-in pages: that it mounts means that the guard has opened. Gives whether the username
 * set-up is still on its way; until then, what stands below it is not for new collectors.
 */
export function useOpenNewAccount(): boolean {
  const router = useRouter();
  const pathname = usePathname();
  const [leavingPath, setLeavingPath] = useState(() =>
    isNewAccountExpected() && pathname !== routes.usernameSetup() ? pathname : null,
  );
  if (leavingPath !== null && leavingPath !== pathname) setLeavingPath(null);
  const isOpening = leavingPath !== null;

  const open = useEffectEvent(() => {
    forgetNewAccount();
    if (isOpening) router.replace(NEW_ACCOUNT_PATH);
  });
  useEffect(() => open(), []);
  return isOpening;
}
