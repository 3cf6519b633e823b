/*
 * Pins down how version texts are ordered and what the minimum check makes of ones it can't read.
 */
import { compareVersions, isVersionBelow } from './compareVersions';

// Numbers compare as numbers, not as text: beta.2 is older than beta.10, though "10" sorts before
// "2". Null means that no order exists, which differs from 0.
test.each([
  ['1.2.3', '1.2.4', -1],
  ['1.10.0', '1.9.9', 1],
  ['2.0.0', '10.0.0', -1],
  ['1.2.3-beta.2', '1.2.3', -1],
  ['1.2.3', '1.2.3-beta.5', 1],
  ['1.2.3-beta.2', '1.2.3-beta.10', -1],
  ['1.2.3-beta.2', '1.2.3-beta.2', 0],
  [' v1.2.3+45 ', '1.2.3', 0],
  ['1.02.3', '1.2.3', 0],
  ['1.2', '1.2.3', null],
  ['1.2.3-rc.1', '1.2.3', null],
  ['1.2.3-beta', '1.2.3', null],
  ['V1.2.3', '1.2.3', null],
  ['1.2.3', '', null],
])('%s against %s', (left, right, expected) => {
  expect(compareVersions(left, right)).toBe(expected);
});

test('an unreadable version locks nobody out', () => {
  expect(isVersionBelow('1.9.9', '2.0.0')).toBe(true);
  expect(isVersionBelow('unknown', '2.0.0')).toBe(false);
  expect(isVersionBelow('1.9.9', 'soon')).toBe(false);
});
