/*
 * Checks with plain coordinates which outline is taken for the card, and when a crop counts as
 * cutting into it.
 */
import { getCropWarning, selectCardBoundary } from './cardBoundary';
import { cropTo, rectangle } from './edits.testing';
import { createImageEdit, rotateImageEdit } from './imageEdit';

const card = rectangle(0.1, 0.2, 0.6, 0.9);
const [a, b, c, d] = card;

// The card's area is 0.5 * 0.7 = 0.35, so a rival needs more than 0.85 * 0.35 = 0.2975. The second
// card of about its size has 0.34 and makes the choice unclear; the clearly smaller one has 0.216.
test.each([
  ['corners in any order', [[c, b, a, d]], card],
  ['the inner and the outer edge of one card', [rectangle(0.11, 0.21, 0.59, 0.89), card], card],
  ['a card and a clearly smaller one', [rectangle(0.62, 0.2, 0.98, 0.8), card], card],
  ['two cards of one size', [card, rectangle(0.4, 0.2, 0.9, 0.88)], null],
  ['a card that touches the border', [rectangle(0.004, 0.2, 0.6, 0.9)], null],
  ['something small', [rectangle(0.1, 0.1, 0.45, 0.5)], null],
  ['a triangle', [[a, b, c]], null],
])('choosing the card among %s', (_, candidates, expected) => {
  expect(selectCardBoundary(candidates)).toEqual(expected);
});

// The tolerance is 0.01: a left edge moved in by 0.005 passes, one moved in by 0.02 warns.
test.each([
  ['on the card', cropTo(card), null],
  ['on the whole photo', createImageEdit(), null],
  ['a hair inside', cropTo(rectangle(0.105, 0.2, 0.6, 0.9)), null],
  ['clearly inside', cropTo(rectangle(0.12, 0.2, 0.6, 0.9)), 'clipped'],
  ['on the card, turned', rotateImageEdit(cropTo(card)), null],
  ['where the card was before the turn', { ...cropTo(card), rotation: 90 as const }, 'clipped'],
])('the warning for a crop %s', (_, edit, warning) => {
  expect(getCropWarning(card, edit)).toBe(warning);
});
