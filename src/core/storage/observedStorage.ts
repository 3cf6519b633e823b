import { captureMobileException } from '@/core/errors/capture';
import { keyValueStore, type KeyValueStore } from '@/platform/key-value-store';

const OWN_FAMILY_KEYS = new Set([
  'auth-storage',
  'language-storage',
  'theme-storage',
  'search-history-storage',
  'app-rating-storage',
  '@vellumtrove/drop-zone',
  '@vellumtrove/contribution-template',
  '@vellumtrove/contribution-batch',
  '@vellumtrove/submission-ids',
  'mobile-discovery-v1',
  'games-session-v1',
  'auth-funnel.pending-social-attempt',
  'dailyChallengeReminderNotificationId',
  'app_icon_selection',
]);

const ERROR_TYPES = new Set([
  'NativeModuleError',
  'WebStorageError',
  'SqliteStorageError',
  'OtherStorageError',
  'UnknownError',
]);

/** The name under which failed writes are reported: it tells the store, but neither user nor value. */
function getStorageFamily(key: string): string {
  if (OWN_FAMILY_KEYS.has(key)) return key;
  return key.startsWith('vellumtrove-query-cache:') ? 'query-cache' : 'unknown';
}

function getErrorType(error: unknown): string {
  const type = (error as { type?: unknown } | null | undefined)?.type;
  return typeof type === 'string' && ERROR_TYPES.has(type) ? type : 'unknown';
}

/** The same store, but a failed `setItem` is reported before it fails towards the caller. */
export function observeKeyValueStorage(store: KeyValueStore): KeyValueStore {
  return {
    getItem: (key) => store.getItem(key),
    removeItem: (key) => store.removeItem(key),
    clear: () => store.clear(),
    setItem(key, value) {
      try {
        store.setItem(key, value);
      } catch (error) {
        const family = getStorageFamily(key);
        captureMobileException(new Error('A write to the key-value store failed'), {
          operation: 'storage.write',
          tags: { storage_family: family },
          extra: { phase: family, value_length: value.length, storage_error_type: getErrorType(error) },
        });
        throw error;
      }
    },
  };
}

/** The app's one persistent store of texts. */
export const observedStorage: KeyValueStore = observeKeyValueStorage(keyValueStore);
