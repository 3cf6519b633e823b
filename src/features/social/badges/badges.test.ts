/*
 * Tests the pure functions behind the badge grid and the badge entries of the activity: choosing
 * one record per badge, ordering the items, and reading and naming the badge of an entry. Two
 * small builders make the records, and the naming cases run against a real i18next instance rather
 * than a mock.
 */
import { createInstance } from 'i18next';
import type { Badge, BadgeCategory, UserBadge } from '@/domain/records/badges';
import { getBadgeActivityDisplayName, getBadgeActivityMetadata } from './badgeActivity';
import { buildBadgeItems, selectBestUserBadgeByCode } from './badgeItems';

/**
 * The tiers stay empty because neither the choice of a record nor the order looks at them.
 */
const badge = (code: string, category: BadgeCategory): Badge => ({ code, category, tiers: [] });
const record = (code: string, currentTier: number, progress = 0): UserBadge => ({
  badge: { code },
  currentTier,
  progress,
});

// The last column is the index of the record that must win. The first case gives the loser more
// progress, 90 against 10, to show that the tier counts before it.
it.each([
  ['the higher tier', [record('a', 2, 90), record('a', 3, 10)], 1],
  ['the greater progress', [record('a', 2, 55), record('a', 2, 40)], 0],
  ['the first of equals', [record('a', 2, 40), record('a', 2, 40)], 0],
])('of two records of a badge, takes %s', (_, records, index) => {
  // Compares by identity, as toEqual could not tell the two equal records of the last case apart.
  expect(selectBestUserBadgeByCode(records).get('a')).toBe(records[index]);
});

it('puts unlocked badges first, then goes by category and by the catalogue', () => {
  // The two collection badges stand in reverse alphabetical order, so the expected result shows
  // that ties keep the order of the catalogue.
  const catalogue = [
    badge('pioneer', 'special'),
    badge('multistan', 'collection'),
    badge('archivist', 'collection'),
    badge('veteran', 'activity'),
    badge('contributor', 'contribution'),
  ];
  // The veteran record has progress but tier 0, so it stays locked; withdrawn is not in the
  // catalogue and must not appear.
  const records = [record('pioneer', 1), record('contributor', 2), record('veteran', 0, 7), record('withdrawn', 1)];

  expect(buildBadgeItems(catalogue, records).map((item) => [item.badge.code, item.isUnlocked])).toEqual([
    ['contributor', true],
    ['pioneer', true],
    ['veteran', false],
    ['multistan', false],
    ['archivist', false],
  ]);
});

describe('the badge of an activity', () => {
  it('keeps only fields of the right type', () => {
    // toEqual ignores keys that are undefined, so the three rejected fields need no mention.
    expect(getBadgeActivityMetadata({ badgeCode: 7, badgeName: 'Old', category: 'gold', tier: '2' })).toEqual({
      badgeName: 'Old',
    });
    expect([null, 'text', []].map(getBadgeActivityMetadata)).toEqual([undefined, undefined, undefined]);
  });

  it.each([
    [{ badgeCode: 'archivist', badgeName: 'Other' }, 'The Archivist'],
    [{ badgeCode: 'new', badgeName: 'New Badge' }, 'New Badge'],
    [{ badgeCode: 'new' }, 'new'],
    [{ badgeName: 'badges.archivist.name' }, 'The Archivist'],
    [{ badgeName: 'retry' }, 'retry'],
    [{}, ''],
  ])('%j is called "%s"', async (metadata, name) => {
    // The top-level retry key is there on purpose: a stored name that happens to match it must be
    // shown as it is, not translated to "Retry".
    const translation = { retry: 'Retry', badges: { archivist: { name: 'The Archivist' } } };
    const t = await createInstance().init({ lng: 'en', resources: { en: { translation } } });
    expect(getBadgeActivityDisplayName(metadata, t)).toBe(name);
  });
});
