/*
 * Lets the write of a wrapped key-value store fail and compares what reaches the crash reporter,
 * while the caller must still get the original failure.
 */
import { crashReporter } from '@/platform/crash-reporter';
import { keyValueStore } from '@/platform/key-value-store';
import { observeKeyValueStorage } from './observedStorage';

const captureException = jest.spyOn(crashReporter, 'captureException').mockReturnValue();

// The keys stand for a listed name, the query-cache prefix and neither; an error type counts only
// if it is listed, so 'Surprise' becomes 'unknown'.
test.each([
  ['auth-storage', { type: 'SqliteStorageError' }, 'auth-storage', 'SqliteStorageError'],
  ['vellumtrove-query-cache:user:u1', new Error('disk full'), 'query-cache', 'unknown'],
  ['offline-hd-storage', { type: 'Surprise' }, 'unknown', 'unknown'],
])('a failed write of %s is reported by family, and fails', (key, failure, family, errorType) => {
  const setItem = () => {
    throw failure;
  };
  const storage = observeKeyValueStorage({ ...keyValueStore, setItem });

  expect(() => storage.setItem(key, 'mina')).toThrow(expect.objectContaining(failure));
  const [report, context] = captureException.mock.lastCall ?? [];
  // `value_length` is 4 for 'mina': the length is reported in place of the text.
  expect(context).toEqual({
    tags: { area: 'mobile', operation: 'storage.write', storage_family: family },
    extra: { phase: family, value_length: 4, storage_error_type: errorType },
  });
  expect(report?.message).not.toMatch(/mina|u1/);
});
