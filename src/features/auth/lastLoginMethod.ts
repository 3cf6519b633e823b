import { Platform } from 'react-native';
import { observedStorage } from '@/core/storage/observedStorage';
import { secureStore } from '@/platform/secure-store';
import type { AuthMethod } from './funnel';

const LAST_LOGIN_METHOD_STORAGE_KEY = 'vellumtrove.auth.last-login-method.v1';

// A browser's secure store ends with the page, and the way of signing in is no secret.
const store = Platform.OS === 'web' ? observedStorage : secureStore;

const isMethod = (value: string | null): value is AuthMethod =>
  value === 'apple' || value === 'google' || value === 'email';

/** How somebody last signed in on this device; it outlives the sign-out. Null when unknown or unreadable. */
export function readLastLoginMethod(): AuthMethod | null {
  try {
    const value = store.getItem(LAST_LOGIN_METHOD_STORAGE_KEY);
    return isMethod(value) ? value : null;
  } catch {
    return null;
  }
}

/** Never fails: a sign-in is worth more than the memory of it. */
export function rememberLastLoginMethod(method: AuthMethod): void {
  try {
    store.setItem(LAST_LOGIN_METHOD_STORAGE_KEY, method);
  } catch {
    // The previous method stays.
  }
}
