/*
 * Checks how a pending sign-in attempt is read, aged out and removed, through the same storage
 * that the code under test uses.
 */
import { observedStorage } from '@/core/storage/observedStorage';
import { consumePendingSocialAuthAttempt, rememberPendingSocialAuthAttempt } from './pendingSocialAttempt';

/**
 * Must equal the key in pendingSocialAttempt.ts, or the stored text would not be found.
 */
const KEY = 'auth-funnel.pending-social-attempt';
const NOW = 1_700_000_000_000;
/**
 * Exactly 900,000 ms old, which still counts; one millisecond more gives null.
 */
const attempt = { entryPoint: 'new_account', provider: 'google', startedAt: NOW - 900_000 };

test.each([
  ['15 minutes old', JSON.stringify(attempt), attempt],
  ['a moment older', JSON.stringify({ ...attempt, startedAt: attempt.startedAt - 1 }), null],
  ['of another provider', JSON.stringify({ ...attempt, provider: 'email' }), null],
  ['without a time', JSON.stringify({ ...attempt, startedAt: '1' }), null],
  ['torn', '{"entryPoint":', null],
  ['null', 'null', null],
])('an attempt that is %s is taken once at most', (_, stored, expected) => {
  observedStorage.setItem(KEY, stored);
  expect(consumePendingSocialAuthAttempt(NOW)).toEqual(expected);
  // Invalid text is gone too, since removal comes before parsing.
  expect(observedStorage.getItem(KEY)).toBeNull();
});

test('a new attempt replaces the old one', () => {
  rememberPendingSocialAuthAttempt({ entryPoint: 'new_account', provider: 'google' });
  rememberPendingSocialAuthAttempt({ entryPoint: 'existing_member', provider: 'apple' });
  expect(consumePendingSocialAuthAttempt()).toMatchObject({ entryPoint: 'existing_member', provider: 'apple' });
  expect(consumePendingSocialAuthAttempt()).toBeNull();
});
