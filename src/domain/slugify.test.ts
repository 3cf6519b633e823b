/*
 * Shows that accents fold, other characters become single hyphens and Hangul alone leaves nothing.
 */
import { slugify } from './slugify';

test.each([
  ['SODA POP UNIT', 'soda-pop-unit'],
  ['  Noémie & the (G)irls! ', 'noemie-the-g-irls'],
  ['여우빛 2', '2'],
  ['여우빛', ''],
])('"%s" stands in an address as "%s"', (name, slug) => {
  expect(slugify(name)).toBe(slug);
});
