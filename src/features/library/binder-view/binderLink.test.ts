/*
 * Checks that a link is read as a binder alone or as a complete location, and refused when a part
 * is missing or malformed.
 */
import { parseBinderLink } from './binderLink';

/**
 * The slot index is text, as a link carries it, and is expected back as a number.
 */
const location = { binderId: 'binder', pageId: 'page', slotIndex: '0', photocardId: 'card' };

test('a link names a binder, or a whole location in it', () => {
  expect(parseBinderLink({ binderId: 'binder' })).toEqual({ binderId: 'binder' });
  expect(parseBinderLink(location)?.target).toEqual({ ...location, slotIndex: 0 });
});

test.each([
  { slotIndex: '-1' },
  { slotIndex: '1.5' },
  { slotIndex: 'first' },
  { slotIndex: undefined },
  { pageId: undefined },
  { photocardId: '' },
  { pageId: ['one', 'two'] },
])('a location with %p is refused', (fault) => {
  expect(parseBinderLink({ ...location, ...fault })).toBeNull();
});
