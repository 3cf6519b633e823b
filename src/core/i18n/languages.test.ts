/*
 * Pins down how tags become app languages, when the service is told of a change and which tag
 * formats dates.
 */
import {
  normalizeAppLanguage,
  resolveAppLanguage,
  resolveDateLanguageTag,
  shouldSyncRemoteLanguage,
} from './languages';

// Only a hyphen splits a tag: `pt_BR` stays whole, matches no language and becomes English.
test.each([
  ['fr-CA', 'fr'],
  ['PT-br', 'pt'],
  ['pt_BR', 'en'],
  ['zh-Hans-CN', 'en'],
  ['', 'en'],
  [undefined, 'en'],
])('the tag %j is the app language %s', (tag, language) => {
  expect(normalizeAppLanguage(tag)).toBe(language);
});

// An empty string counts as not set, but `ja` is set and so gives English rather than the stored
// `fr`.
test.each([
  ['de', 'fr', 'it', 'de'],
  ['ja', 'fr', 'it', 'en'],
  ['', 'fr', 'it', 'fr'],
  [null, null, 'it-IT', 'it'],
  [undefined, '', '', 'en'],
])('of session %j, storage %j and device %j, the app speaks %s', (session, persisted, device, language) => {
  const candidates = { sessionLanguage: session, persistedLanguage: persisted, deviceLanguage: device };
  expect(resolveAppLanguage(candidates)).toBe(language);
});

// Both sides are normalized first: an empty language counts as `en`, and `ko-KR` equals `ko`.
test.each([
  [true, '', 'en', false],
  [true, '', 'ko', true],
  [true, 'ko', 'ko-KR', false],
  [false, 'en', 'ko', false],
])('signed in %s with %j, picking %s tells the service: %s', (isAuthenticated, current, next, expected) => {
  const change = { isAuthenticated, currentUserLanguage: current, nextLanguage: next };
  expect(shouldSyncRemoteLanguage(change)).toBe(expected);
});

// `en-GB` begins with `en-` and is kept; `fr-FR` doesn't, which leaves the app's own `en-US`.
test.each([
  ['en', 'en-GB', 'en-GB'],
  ['pt', 'pt-PT', 'pt-PT'],
  ['en', 'fr-FR', 'en-US'],
  ['pt', 'de-DE', 'pt-BR'],
])('dates in %s on a device in %s are written in %s', (appLanguage, device, tag) => {
  expect(resolveDateLanguageTag(appLanguage, device)).toBe(tag);
});
