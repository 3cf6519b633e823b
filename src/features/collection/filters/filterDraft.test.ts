/*
 * Checks the rules of the filter draft without rendering anything. Most cases replay actions
 * through the reducer from the initial draft, then compare either the effective selection or the
 * keys of the rows. One album belongs to both artists, which shows that a single chosen artist
 * among several is enough to keep it.
 */
import {
  buildFilterRows,
  type FilterDraftAction,
  filterDraftReducer,
  getEffectiveSelection,
  initialFilterDraft,
} from './filterDraft';

/**
 * The name doubles as the id, so that row keys can be read at a glance: the member Nari becomes
 * `member-Nari`.
 */
const option = (name: string, ...artistIds: string[]) => ({ id: name, name, image: '', count: 1, artistIds });

const choices = {
  artists: [option('Foxlight'), option('Aurora Taxi')],
  members: [option('Nari', 'Foxlight'), option('Sora', 'Aurora Taxi')],
  albums: [option('Duet', 'Foxlight', 'Aurora Taxi'), option('Meter', 'Aurora Taxi')],
};

const after = (...actions: FilterDraftAction[]) => actions.reduce(filterDraftReducer, initialFilterDraft);
const search = (value: string): FilterDraftAction => ({ type: 'set-search', value });
const foxlight: FilterDraftAction = { type: 'toggle-artist', id: 'Foxlight' };

// Sora and Meter belong to Aurora Taxi alone, Duet to both artists, so only Duet outlasts the tick
// on Foxlight. The second `foxlight` takes that tick away, and the albums return in the order of
// choosing, Meter before Duet.
test("an artist drops the members and albums of others, which come back when the artist's tick goes", () => {
  const chosen: FilterDraftAction[] = [
    { type: 'toggle-member', id: 'Sora' },
    { type: 'toggle-album', id: 'Meter' },
    { type: 'toggle-album', id: 'Duet' },
    foxlight,
  ];
  expect(getEffectiveSelection(after(...chosen), choices)).toEqual({
    artistIds: ['Foxlight'],
    memberIds: [],
    albumIds: ['Duet'],
  });
  expect(getEffectiveSelection(after(...chosen, foxlight), choices)).toEqual({
    artistIds: [],
    memberIds: ['Sora'],
    albumIds: ['Meter', 'Duet'],
  });
});

// If the artist 'gone' still counted as chosen, Nari would be dropped too, as Nari belongs to
// Foxlight.
test('an id that is no longer offered neither counts nor narrows', () => {
  const applied = { artistIds: ['gone'], memberIds: ['Nari', 'gone'], albumIds: ['gone'] };
  expect(getEffectiveSelection(applied, choices)).toEqual({ artistIds: [], memberIds: ['Nari'], albumIds: [] });
});

const artistRows = ['section-artist', 'artist-Foxlight', 'artist-Aurora Taxi'];

// Each case has a title, the actions and the expected keys in order. 'ORA' finds both "Sora" and
// "Aurora Taxi" whatever the case of the letters, but 'ora ' finds only the latter, where a blank
// follows. In the case with 'met', Meter is listed only because the reset has also unticked
// Foxlight, which would have hidden it.
test.each<[string, FilterDraftAction[], string[]]>([
  ['at first only artists are listed', [], [...artistRows, 'section-member', 'section-album']],
  [
    'an artist narrows the members',
    [foxlight, { type: 'toggle-section', section: 'member' }],
    [...artistRows, 'section-member', 'member-Nari', 'section-album'],
  ],
  [
    'a search opens the sections with a match and hides the others',
    [search('ORA')],
    ['section-artist', 'artist-Aurora Taxi', 'section-member', 'member-Sora'],
  ],
  ['a blank is part of the search', [search('ora ')], ['section-artist', 'artist-Aurora Taxi']],
  ['a reset keeps the search', [foxlight, search('met'), { type: 'reset' }], ['section-album', 'album-Meter']],
  [
    'a reset folds the sections as at first',
    [{ type: 'toggle-section', section: 'member' }, { type: 'toggle-section', section: 'artist' }, { type: 'reset' }],
    [...artistRows, 'section-member', 'section-album'],
  ],
])('%s', (_name, actions, keys) => {
  expect(buildFilterRows(after(...actions), choices).map(({ key }) => key)).toEqual(keys);
});
