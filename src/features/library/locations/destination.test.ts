/*
 * Checks how a link to a binder slot is resolved, with plain objects in place of the API. The
 * fixtures describe one target, a list that contains it, a list that doesn't, and a binder that
 * holds the card unless a test overrides a field.
 */
import type { Binder, BinderSlotRecord, PhysicalLocation } from '@/domain/records/binders';
import { loadPhysicalBinderDestination } from './destination';

/**
 * The last slot of the 2 by 2 grid below, whose indexes run from 0 to 3.
 */
const target = { binderId: 'binder', pageId: 'second', slotIndex: 3, photocardId: 'card' };
const listed = [{ binderId: 'binder', pageId: 'second', slotIndex: 3 }] as PhysicalLocation[];
const elsewhere = [{ binderId: 'binder', pageId: 'second', slotIndex: 1 }] as PhysicalLocation[];

/**
 * The pages stand out of order on purpose: `second` is at array index 0 but has position 1, so the
 * expected `pageIndex` of 1 proves the sorting.
 */
const createBinder = (fields: Partial<Binder> = {}, slot: Partial<BinderSlotRecord> = {}) =>
  ({
    isPhysical: true,
    gridRows: 2,
    gridCols: 2,
    pages: [
      { id: 'second', position: 1, slots: [{ slotIndex: 3, photocardId: 'card', isPlaceholder: false, ...slot }] },
      { id: 'first', position: 0, slots: [] },
    ],
    ...fields,
  }) as Binder;

test('a card that is still in its slot is found, on its page as the binder shows it', async () => {
  const api = { getLocations: async () => listed, getBinder: async () => createBinder() };
  expect(await loadPhysicalBinderDestination(target, api)).toMatchObject({ status: 'found', target: { pageIndex: 1 } });
});

test('a slot that is no longer listed has changed, without a look at the binder', async () => {
  const api = { getLocations: async () => elsewhere, getBinder: jest.fn() };
  expect(await loadPhysicalBinderDestination(target, api)).toEqual({ status: 'changed', locations: elsewhere });
  expect(api.getBinder).not.toHaveBeenCalled();
});

// Each of these binders passes the check of the list and fails afterwards. With one row, for
// instance, the grid has 1 * 2 = 2 slots, so index 3 lies outside although its record still
// exists.
test.each([
  ['is gone', null],
  ['is no longer physical', createBinder({ isPhysical: false })],
  ['has lost the page', createBinder({ pages: [] })],
  ['holds a placeholder there', createBinder({}, { isPlaceholder: true })],
  ['holds another card there', createBinder({}, { photocardId: 'other' })],
  ['has no such slot', createBinder({ gridRows: 1 })],
])('a listed binder that %s gives the places as read anew', async (_case, binder) => {
  // The two reads differ, so the expected result can only come from the second one.
  const getLocations = jest.fn().mockResolvedValueOnce(listed).mockResolvedValueOnce(elsewhere);
  expect(await loadPhysicalBinderDestination(target, { getLocations, getBinder: async () => binder })).toEqual({
    status: 'changed',
    locations: elsewhere,
  });
});
