/*
 * Checks how stored drop-zone data of unknown shape is loaded: an item is repaired, an item is
 * dropped, or the whole list comes out empty. The item cases lay a few fields over one complete
 * item, so that a row shows just what differs from it.
 */
import { cropTo, rectangle } from '../editor/edits.testing';
import { migrateDropZonePersistedState } from './storedItems';

/**
 * Comes through the migration unchanged, so it serves both as the input and as the expected
 * result.
 */
const ready = {
  id: 'dz-1',
  source: { uri: 'picked' },
  stagedUri: 'staged',
  cachedUri: 'prepared',
  imageWidth: 1500,
  imageHeight: 2000,
  fileSize: 1000,
  addedAt: '2026-01-01T00:00:00.000Z',
  status: 'ready',
  error: null,
};

const draft = {
  selectedArtists: [],
  selectedMembers: [],
  selectedAlbums: [],
  selectedVersions: [],
  selectedPobs: [{ id: 'pob', name: 'Lucky draw' }],
  selectedPhotocardType: 'photocard',
  albumSortField: 'name',
  versoMode: 'none',
  versoImageKey: null,
  selectedExistingPhotocardId: null,
  selectedExistingVersoUrl: null,
};

const failure = (message: string) => ({ code: 'processing-failed', message, retryable: true });

// The last object of a row holds the fields that loading should change. `toEqual` ignores
// properties that are undefined, so `{}` also fits the item whose broken draft was replaced by
// undefined.
test.each([
  ['the older form of its source', { source: undefined, sourceUri: 'picked' }, {}],
  ['an older status', { status: 'resizing' }, { status: 'queued' }],
  ['no size', { fileSize: -1 }, { status: 'queued', fileSize: 0 }],
  ['an older error', { status: 'error', resizeError: 'No room' }, { status: 'error', error: failure('No room') }],
  [
    'an unknown error',
    { status: 'error', error: { code: 'odd' } },
    { status: 'error', error: failure('Failed to process image') },
  ],
  ['a broken draft', { proposalDraft: { ...draft, versoMode: 'odd' } }, {}],
  [
    'a draft whose POB has no picture',
    { proposalDraft: { ...draft, selectedPobs: [{ id: 'pob', name: 'Lucky draw', image: null, subtitle: null }] } },
    { proposalDraft: draft },
  ],
])('an item with %s is kept', (_, stored, loaded) => {
  expect(migrateDropZonePersistedState({ items: [{ ...ready, ...stored }] }).items).toEqual([{ ...ready, ...loaded }]);
});

// A broken draft is lost alone, but `id` and `editing` have no fallback in the schema, so a fault
// there costs the whole item.
test.each([
  ['no id', { id: '' }],
  ['no source', { source: undefined }],
  ['a folded crop', { editing: { source: { uri: 's', width: 9, height: 9 }, edit: cropTo(rectangle(1, 0, 0, 1)) } }],
])('an item with %s is dropped, and its neighbour stays', (_, stored) => {
  expect(migrateDropZonePersistedState({ items: [{ ...ready, ...stored }, null, ready] }).items).toEqual([ready]);
});

// The last value has the right key but no array under it.
test.each([undefined, null, 'text', { items: {} }])('%j loads as an empty drop zone', (stored) => {
  expect(migrateDropZonePersistedState(stored)).toEqual({ items: [] });
});
