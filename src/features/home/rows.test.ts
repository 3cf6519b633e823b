/*
 * Checks how the rows of the home list are built and keyed, and how rows in view switch on their
 * feed types.
 */
import type { StansFeedModule, StansFeedPage } from '@/domain/records/feed';
import { buildHomeRows, getHomeRowKey, getNextVisibleHomeTypes, type HomeModule } from './rows';

const activity: HomeModule = { kind: 'module', type: 'FOLLOWING_ACTIVITY', Section: () => null };
/**
 * Builds only the fields that the rows read; the casts stand for the rest.
 */
const page = (...ids: string[]) => ({ data: ids.map((id) => ({ id }) as StansFeedModule) }) as StansFeedPage;

test('an artist that moves to the next page has one row', () => {
  const keys = buildHomeRows([activity], [page('a', 'b'), page('b', 'c')]).map(getHomeRowKey);
  expect(keys).toEqual(['FOLLOWING_ACTIVITY', 'artist:a', 'artist:b', 'artist:c', 'stans-status']);
});

test('rows in view add their types; with nothing new the set stays the same object', () => {
  // Without pages there are two rows, the module and the status row, and it is the latter that
  // adds `STANS_UPDATES`.
  const inView = buildHomeRows([activity]).map((item) => ({ item }));
  const enabled = getNextVisibleHomeTypes(new Set(['PROMOTIONS']), inView, [activity]);
  expect([...enabled]).toEqual(['PROMOTIONS', 'FOLLOWING_ACTIVITY', 'STANS_UPDATES']);

  // Its type is not among the modules passed in, so it must be ignored, as must an entry without
  // an `item`. `toBe` then checks for the same object, not merely an equal set.
  const stranger = { item: { ...activity, type: 'LATEST_PHOTOCARDS' } } as const;
  expect(getNextVisibleHomeTypes(enabled, [...inView, {}, stranger], [activity])).toBe(enabled);
});
