/*
 * Runs the start-up and the picker flow with mocked steps, to pin down which steps run, with which
 * language, and which are skipped when the service refuses or the user is signed out.
 */
import { bootstrapAppLanguage, updatePreferredLanguage } from './languageChoice';

/**
 * New mocks on each call keep the calls of one test out of the next.
 */
const steps = () => ({
  applyLanguage: jest.fn(),
  persistLanguage: jest.fn(),
  syncRemoteLanguage: jest.fn(),
  updateCurrentUserLanguage: jest.fn(),
});

test("the signed-in user's language is applied and remembered", async () => {
  const { applyLanguage, persistLanguage } = steps();
  // Three different languages show which candidate won.
  const candidates = { sessionLanguage: 'ko', persistedLanguage: 'fr', deviceLanguage: 'de-DE' };
  await expect(bootstrapAppLanguage({ ...candidates, applyLanguage, persistLanguage })).resolves.toBe('ko');
  expect(applyLanguage).toHaveBeenCalledWith('ko');
  expect(persistLanguage).toHaveBeenCalledWith('ko');
});

test('a pick that the service refuses changes nothing', async () => {
  const run = steps();
  run.syncRemoteLanguage.mockRejectedValue(new Error('Refused'));
  // Signed in and moving from `en` to `es`, so the service is asked; its rejection ends the run
  // before the local steps.
  const change = { nextLanguage: 'es', isAuthenticated: true, currentUserLanguage: 'en' };
  await expect(updatePreferredLanguage({ ...run, ...change })).rejects.toThrow('Refused');
  expect(run.applyLanguage).not.toHaveBeenCalled();
  expect(run.persistLanguage).not.toHaveBeenCalled();
  expect(run.updateCurrentUserLanguage).not.toHaveBeenCalled();
});

test('a signed-out pick stays on the device', async () => {
  const run = steps();
  const change = { nextLanguage: 'pl', isAuthenticated: false, currentUserLanguage: undefined };
  await expect(updatePreferredLanguage({ ...run, ...change })).resolves.toEqual({
    didSyncRemote: false,
    language: 'pl',
  });
  expect(run.syncRemoteLanguage).not.toHaveBeenCalled();
  expect(run.persistLanguage).toHaveBeenCalledWith('pl');
});
