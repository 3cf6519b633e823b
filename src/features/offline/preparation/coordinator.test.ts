/*
 * Drives the coordinator through its public calls and reads the resulting state of one user's
 * standard region. Tickets from `start` and `inspect` carry the tokens that decide whether a later
 * report is taken. The state lives in a store shared by the whole module, so the region is cleared
 * after each test.
 */
import { offlinePreparationCoordinator as coordinator } from './coordinator';

const FOUND = { available: true, failed: false, completed: 2, total: 2, lastCompletedAt: 7, retryAt: null };
const HALFWAY = { phase: 'images', completed: 1, total: 2 } as const;

afterEach(() => coordinator.clear('mina', 'standard'));

// The same incomplete copy is an error for a run but only a pause for an inspection; a failed copy
// is an error for an inspection too.
test.each([
  ['run', {}, 'ready'],
  ['run', { available: false }, 'error'],
  ['inspection', { available: false }, 'paused'],
  ['inspection', { failed: true }, 'error'],
] as const)('the check of a %s that finds %j gives %s', (source, changes, phase) => {
  const ticket = coordinator[source === 'run' ? 'start' : 'inspect']('mina', 'standard');
  coordinator.checked(ticket, { ...FOUND, ...changes }, source);
  expect(coordinator.getStandard('mina')?.phase).toBe(phase);
});

test("a run keeps the time of the last copy, and isn't ready on its own word", () => {
  coordinator.checked(coordinator.inspect('mina', 'standard'), FOUND);
  const run = coordinator.start('mina', 'standard');
  // Starting resets the counts but spreads the earlier progress underneath, so 7 survives.
  expect(coordinator.getStandard('mina')).toMatchObject({ completed: 0, total: null, lastCompletedAt: 7 });
  coordinator.progress(run, { phase: 'ready', completed: 2, total: 2 });
  expect(coordinator.getStandard('mina')?.phase).toBe('saving');
});

test('replaced checks, checks during a run and the last words of a paused run are ignored', () => {
  const replaced = coordinator.inspect('mina', 'standard');
  coordinator.inspect('mina', 'standard');
  expect(coordinator.checked(replaced, FOUND)).toBe(false);

  const run = coordinator.start('mina', 'standard');
  coordinator.progress(run, HALFWAY);
  // The new check does get its token stored, but it isn't listened to while a run owns the region.
  expect(coordinator.checked(coordinator.inspect('mina', 'standard'), FOUND)).toBe(false);

  // Pausing drops the run's token, so both late reports miss: `completed` stays 1 and the phase
  // doesn't turn to error.
  coordinator.pause('mina', 'standard');
  expect(coordinator.progress(run, { ...HALFWAY, completed: 2 })).toBe(false);
  coordinator.failed(run, 'run');
  expect(coordinator.getStandard('mina')).toMatchObject({ ...HALFWAY, phase: 'paused' });
});

test("a check outlasts a pause, but not another account's sign-in", () => {
  const ticket = coordinator.inspect('mina', 'standard');
  coordinator.pause('mina', 'standard');
  coordinator.pauseOtherAccounts('mina');
  expect(coordinator.isCurrent(ticket, 'inspection')).toBe(true);
  // Signing in as jun pauses mina with `cancelsInspection`, which removes the token that the plain
  // pause left in place.
  coordinator.pauseOtherAccounts('jun');
  expect(coordinator.checked(ticket, FOUND)).toBe(false);
});
