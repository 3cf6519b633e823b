/*
 * Runs the real store with its persistence and checks what is kept, which two records count as
 * one, and what is left after damaged data is read back. The tests add records through the store's
 * own action and compare names in list order.
 */
import { keyValueStore } from '@/platform/key-value-store';
import { useSearchHistoryStore } from './searchHistoryStore';

const { addItem } = useSearchHistoryStore.getState();
const names = () => useSearchHistoryStore.getState().items.map(({ name }) => name);

beforeEach(() => useSearchHistoryStore.setState({ items: [] }));

test('the ten newest records are kept, and one that is opened again moves to the front as it is now', () => {
  // Eleven records go in, 0 to 10, one more than the limit, so 0 drops out. Opening album-4 again
  // replaces its entry, and the list stays at ten.
  for (let index = 0; index <= 10; index++) addItem({ type: 'ALBUM', publicId: `album-${index}`, name: `${index}` });
  addItem({ type: 'ALBUM', publicId: 'album-4', name: 'renamed' });
  expect(names()).toEqual(['renamed', '10', '9', '8', '7', '6', '5', '3', '2', '1']);
});

test.each([
  ['two kinds with one public id', { type: 'ARTIST', publicId: 'a' }, { type: 'MEMBER', publicId: 'a' }, 2],
  ['a profile from both searches', { type: 'USER', entityId: '1' }, { type: 'USER', entityId: '1', publicId: '1' }, 1],
  ['a profile under two keys', { type: 'USER', publicId: 'a' }, { type: 'USER', entityId: '1', publicId: 'a' }, 1],
  ['two profiles without a public id', { type: 'USER', entityId: '1' }, { type: 'USER', entityId: '2' }, 2],
] as const)('%s', (_, older, newer, count) => {
  addItem({ ...older, name: 'older' });
  addItem({ ...newer, name: 'newer' });
  expect(names()).toEqual(['newer', 'older'].slice(0, count));
});

test.each([null, 'lost', [null, { name: 'without a key' }]])('damaged entries count as none: %j', async (items) => {
  addItem({ type: 'ALBUM', publicId: 'a', name: 'a' });
  // Adding a record writes to this key as well, so the damaged text has to be put there
  // afterwards.
  keyValueStore.setItem('search-history-storage', JSON.stringify({ state: { items }, version: 0 }));
  await useSearchHistoryStore.persist.rehydrate();
  expect(names()).toEqual([]);
});
