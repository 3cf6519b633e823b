import { canContinueUsernameSetup, isOnboardingUsernameValid, normalizeOnboardingUsername } from './usernameRules';

test.each([
  ['  Anna Lee ', 'anna_lee'],
  ['K-Pop!', 'k-pop_'],
  ['ÉLISE', '_lise'],
  ['a  b', 'a__b'],
  ['hi🎴', 'hi__'],
])('%j becomes %j', (typed, username) => {
  expect(normalizeOnboardingUsername(typed)).toBe(username);
});

test.each([
  ['ab', false],
  ['Ab_c-9', true],
  ['a'.repeat(30), true],
  ['a'.repeat(31), false],
  ['a.b.c', false],
  ['abc\n', false],
])('%j is allowed: %s', (username, isAllowed) => {
  expect(isOnboardingUsernameValid(username)).toBe(isAllowed);
});

const idle = { candidate: 'nari', current: 'collector-1', isAvailable: true, isChecking: false, isSaving: false };

test.each([
  ['a free name', {}, true],
  ['a taken name', { isAvailable: false }, false],
  ['a name that nobody has checked', { isAvailable: undefined }, false],
  ['the present name, unchecked', { candidate: 'collector-1', isAvailable: undefined }, true],
  ['no name at all', { candidate: '', current: '', isAvailable: undefined }, false],
  ['a free name while it is being saved', { isSaving: true }, false],
  ['a name while the check runs', { isChecking: true }, false],
])('%s lets one go on: %#', (_, change, canContinue) => {
  expect(canContinueUsernameSetup({ ...idle, ...change })).toBe(canContinue);
});
