/*
 * Checks the life of the one stored quick-scan draft against an in-memory disk and the real
 * template store, then the crop that travels in a link. The draft tests save through one helper
 * and compare both the store and the list of copied files, so that a leaked file fails a test just
 * as a missing one does. State is shared by all tests through the store and the disk, and is reset
 * before each.
 */
import { observedStorage } from '@/core/storage/observedStorage';
import { disk } from '@/platform/files/files.testing';
import type { EditedImage } from '../../editor/editorImage';
import { createImageEdit } from '../../editor/imageEdit';
import { initialScanMetadataFormState } from '../../form/formState';
import { createScanProposalDraft } from '../../form/scanProposalDraft';
import { useContributionTemplateStore } from '../../form/templateStore';
import { initialScanMetadataVersoState } from '../../form/verso/versoState';
import { decodeScanImageDraft, encodeScanImageDraft } from '../scanImageDraft';
import { clearQuickScanProposalDraft, persistQuickScanProposalDraft } from './quickScanDraft';

// Jest lifts these calls above the imports, so each factory has to require its module itself.
jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/random', () => ({ randomUuid: () => require('node:crypto').randomUUID() }));

const [PHOTO, OTHER, CROP] = [
  'file:///app/cache/photo.jpg',
  'file:///app/cache/other.jpg',
  'file:///app/cache/crop.png',
];
const proposalDraft = createScanProposalDraft({
  formState: initialScanMetadataFormState,
  versoState: initialScanMetadataVersoState,
});
const size = { width: 600, height: 800 };
/**
 * The crop's own address is fixed and its source varies, which decides how many files a save must
 * copy.
 */
const cropOf = (uri: string): EditedImage => ({
  uri: CROP,
  ...size,
  source: { uri, ...size },
  edit: createImageEdit(),
});

const store = useContributionTemplateStore.getState;
/**
 * The expectations compare the order too: the photo, then the crop's source, then the crop, as the
 * save copies them.
 */
const copies = () => [...disk.keys()].filter((uri) => uri.includes('/contributions/'));
const save = (uri: string, imageEdit: EditedImage | null = null) =>
  persistQuickScanProposalDraft({ routeSourceUri: uri, sourceUri: uri, imageEdit, proposalDraft });

// The mocks are restored first, because resetting the draft writes to storage and would hit a
// setItem that a former test made throw.
beforeEach(() => {
  jest.restoreAllMocks();
  store().setQuickScanProposalDraft(null);
  disk.clear();
  for (const uri of [PHOTO, OTHER, CROP]) disk.set(uri, { size: 1 });
});

test('a draft keeps just the files that it needs, until another takes its place or it is cleared', async () => {
  const first = await save(PHOTO, cropOf(OTHER));
  // The screen goes on cropping from this copy, so it must not be replaced by another.
  const original = first.imageEdit!.source.uri;
  const second = await save(PHOTO, cropOf(original));
  // The photo and the crop's source already belong to the draft and are reused. Only the crop is
  // copied anew and its earlier copy deleted, which leaves three files and not six.
  expect(copies()).toEqual([first.sourceUri, original, second.imageEdit!.uri]);

  // This crop was made from the photo itself, so both share one copy and the draft needs two
  // files. By now it has taken the other draft's place, so clearing PHOTO changes nothing.
  const other = await save(OTHER, cropOf(OTHER));
  await clearQuickScanProposalDraft(PHOTO);
  expect(copies()).toEqual([other.sourceUri, other.imageEdit!.uri]);
  await clearQuickScanProposalDraft(OTHER);
  expect([store().quickScanProposalDraft, copies()]).toEqual([null, []]);
});

test('a draft that cannot be stored leaves the earlier one and its files', async () => {
  const earlier = await save(PHOTO);
  // The write fails only after the photo and the crop have been copied, so the test also covers
  // the removal of those two new files.
  jest.spyOn(observedStorage, 'setItem').mockImplementation(() => {
    throw new Error('Disk full');
  });
  await expect(save(OTHER, cropOf(OTHER))).rejects.toThrow('Disk full');
  expect([store().quickScanProposalDraft, copies()]).toEqual([earlier, [earlier.sourceUri]]);
});

test('a start drops a template and a draft that do not fit', async () => {
  const draft = { ...(await save(PHOTO)), sourceUri: '' };
  const state = { keepValues: true, template: { selectedArtists: 'Foxlight' }, quickScanProposalDraft: draft };
  // Written past the store, in the shape that zustand's persist middleware reads, so that the
  // rehydration below meets it as a fresh start would.
  observedStorage.setItem('@vellumtrove/contribution-template', JSON.stringify({ state, version: 0 }));
  await useContributionTemplateStore.persist.rehydrate();
  expect(store()).toMatchObject({ keepValues: true, template: null, quickScanProposalDraft: null });
});

test('a crop comes back from a link', () => {
  expect(decodeScanImageDraft(CROP, encodeScanImageDraft(cropOf(PHOTO)))).toEqual(cropOf(PHOTO));
});

// Each row fails at a different point: the comparison with the expected address, the check for app
// files, the schema, and the JSON parser, whose exception becomes null.
test.each([
  ['of another file', JSON.stringify({ ...cropOf(PHOTO), uri: OTHER })],
  ['from a file outside the app', JSON.stringify(cropOf('file:///app/cache/../databases/session.db'))],
  ['turned by 45 degrees', JSON.stringify({ ...cropOf(PHOTO), edit: { ...createImageEdit(), rotation: 45 } })],
  ['that is no JSON', '{'],
])('a crop %s is ignored in a link', (_, text) => {
  expect(decodeScanImageDraft(CROP, text)).toBeNull();
});
