/*
 * Runs a table of edits against one fixed set of pages and checks that only real differences are
 * left to send.
 */
import type { BinderPage } from '@/domain/records/binders';
import { type BinderPageEdits, getUnsavedPageEdits, NO_PAGE_EDITS } from './pageEdits';

/**
 * The array runs b, a, c while the positions say a, b, c. Order is judged by position, but renames
 * follow the array, hence b before a below.
 */
const pages: BinderPage[] = [
  { id: 'b', name: null, position: 1, slots: [] },
  { id: 'a', name: 'Tour', position: 0, slots: [] },
  { id: 'c', name: '', position: 2, slots: [] },
];

test.each<[string, Partial<BinderPageEdits>, object]>([
  ['no edit', {}, {}],
  ['names typed back, and blanks for no name', { pageNames: { a: ' Tour ', b: '  ', c: '' } }, {}],
  ['a move that was taken back', { pageOrder: ['a', 'b', 'c'] }, {}],
  ['edits of a page that is gone', { pageOrder: ['gone', 'a', 'b'], pageNames: { gone: 'Lost' } }, {}],
  [
    'a trimmed and an erased name',
    { pageNames: { a: ' ', b: ' Gifts ' } },
    {
      renames: [
        { pageId: 'b', name: 'Gifts' },
        { pageId: 'a', name: null },
      ],
    },
  ],
  ['a page that was added after a move', { pageOrder: ['b', 'a'] }, { pageIds: ['b', 'a', 'c'] }],
])('what a save sends for %s', (_case, edits, unsaved) => {
  // `toEqual` treats an undefined `pageIds` like a missing one, so `{}` also means that no order
  // is sent.
  expect(getUnsavedPageEdits(pages, { ...NO_PAGE_EDITS, ...edits })).toEqual({ renames: [], ...unsaved });
});
