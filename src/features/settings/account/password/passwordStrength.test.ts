/*
 * Pins the scores on both sides of the minimum length: seven characters stay at 1 whatever they
 * contain, and from eight on each kind of character counts.
 */
import { getPasswordStrength } from './passwordStrength';

test.each([
  ['', 0],
  ['Ab1!Ab1', 1],
  ['lantern', 1],
  ['lanterns', 1],
  ['Lanterns', 2],
  ['Lantern7', 3],
  ['lantern7!', 3],
  ['Lantern7!', 4],
])('"%s" has the strength %i', (password, strength) => {
  expect(getPasswordStrength(password)).toBe(strength);
});
