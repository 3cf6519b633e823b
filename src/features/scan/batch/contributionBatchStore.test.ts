/*
 * Runs the real store against a fake disk and checks two things together: the batch in memory and
 * the copies left in the contributions folder. Each test starts from a batch of one photo, set up
 * by `beforeEach`, and reads the state afresh through `batch()`. Stored states are tested by
 * writing them to storage and rehydrating.
 */
import { observedStorage } from '@/core/storage/observedStorage';
import { disk } from '@/platform/files/files.testing';
import { createImageEdit } from '../editor/imageEdit';
import { initialScanMetadataFormState } from '../form/formState';
import { buildProposalBody } from '../form/proposalBody';
import { createScanProposalDraft } from '../form/scanProposalDraft';
import { initialScanMetadataVersoState } from '../form/verso/versoState';
import { retainScanFile } from '../photos/fileRetention';
import { useContributionBatchStore } from './contributionBatchStore';
import type { ContributionItem } from './contributionItem';

// Jest moves these calls above the imports, so the factories load what they need with `require`.
jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/random', () => ({ randomUuid: () => require('node:crypto').randomUUID() }));

/**
 * The function itself, not its result: a change replaces the state object, so a result that was
 * held on to would go on showing the old batch.
 */
const batch = useContributionBatchStore.getState;
const form = createScanProposalDraft({
  formState: initialScanMetadataFormState,
  versoState: initialScanMetadataVersoState,
});
const draft = { form, step: 'review', overrides: {} } as const;
const copies = () => [...disk.keys()].filter((uri) => uri.includes('/contributions/'));
const first = () => batch().items[0]!;

const crop = (sourceUri: string) => ({
  uri: 'rendered',
  width: 600,
  height: 800,
  source: { uri: sourceUri, width: 900, height: 1200 },
  edit: createImageEdit(),
});

/**
 * Writes the envelope of state and version that `persist` reads, under the store's own key, so the
 * value passes through the store's `merge` like one from an earlier run.
 */
async function restore(state: unknown) {
  observedStorage.setItem('@vellumtrove/contribution-batch', JSON.stringify({ state, version: 0 }));
  await useContributionBatchStore.persist.rehydrate();
}

beforeEach(async () => {
  // Has to come first: a `setItem` still mocked to throw would make `discard` fail.
  jest.restoreAllMocks();
  await batch().discard();
  disk.clear();
  for (const uri of ['picked.png', 'rendered']) disk.set(uri, { size: 1 });
  await batch().setItems([{ uri: 'picked.png' }]);
});

test('a new batch takes the place of the old one, its copies named by id and extension', async () => {
  const oldId = first().id;
  await batch().setItems(
    ['IMG_1.HEIC', 'photo', 'x.tar.gz', null].map((fileName) => ({ uri: 'picked.png', fileName })),
  );
  // The last extension counts, so "x.tar.gz" gives ".gz". A name without one gives ".jpg", and no
  // name at all gives ".png", as in the picked uri.
  const extensions = ['.HEIC', '.jpg', '.gz', '.png'];
  expect(copies()).toEqual(batch().items.map(({ id }, i) => `file:///app/files/contributions/${id}${extensions[i]}`));

  // The id of the old first photo no longer names the current batch, so the draft is ignored.
  batch().saveDraft(oldId, draft);
  expect(batch().draft).toBeNull();
});

test('a photo that cannot be copied leaves the old batch and no new file', async () => {
  const old = first();
  await expect(batch().setItems([{ uri: 'picked.png' }, { uri: 'gone' }])).rejects.toThrow('does not exist');
  expect([batch().items, copies()]).toEqual([[old], [old.uri]]);
});

test.each([
  ['a new batch', () => batch().setItems([{ uri: 'picked.png' }])],
  ['a crop', () => batch().commitImageEdit(first().id, first().uri, crop(first().uri))],
  ['discarding', () => batch().discard()],
])('%s that cannot be stored fails, and changes neither batch nor files', async (_, change) => {
  const old = first();
  // Mocked after the first batch was stored, so it is the change under test that fails. The state
  // is rolled back, and the new copy, which no item uses then, is deleted.
  jest.spyOn(observedStorage, 'setItem').mockImplementation(() => {
    throw new Error('Disk full');
  });
  await expect(change()).rejects.toThrow('Disk full');
  expect([batch().items, copies()]).toEqual([[old], [old.uri]]);
});

test('a second crop replaces the first and keeps the original', async () => {
  const { id, uri: original } = first();
  await batch().commitImageEdit(id, original, crop(original));
  // The item's uri is that of the first crop by now, so an edit based on the original's uri is
  // refused before anything is copied.
  await expect(batch().commitImageEdit(id, original, crop(original))).rejects.toThrow('no longer editable');
  await batch().commitImageEdit(id, first().uri, crop(original));
  expect(first()).toMatchObject({ fileName: 'edited.png', width: 600, editing: { source: { uri: original } } });
  expect(copies()).toEqual([original, first().uri]);
});

test('a submission locks draft and photos, also against a crop that is being saved', async () => {
  const { id, uri } = first();
  // Not awaited, so that the submission is prepared while the crop is being copied. The edit
  // passes its first check, fails the second one after the copy, and removes its file.
  const saving = batch().commitImageEdit(id, uri, crop(uri));
  batch().prepareSubmission({ [id]: buildProposalBody(form) });
  await expect(saving).rejects.toThrow('The draft changed while saving');
  await expect(batch().commitImageEdit(id, uri, crop(uri))).rejects.toThrow('no longer editable');
  batch().saveDraft(id, draft);
  expect([batch().draft, copies()]).toEqual([null, [uri]]);
});

test('a reopened batch is a new one, of the photos that are still to be submitted, with their own draft', async () => {
  await batch().setItems([{ uri: 'picked.png' }, { uri: 'picked.png' }]);
  const [sent, open] = batch().items as [ContributionItem, ContributionItem];
  // The batch goes by the id of its first photo, which is `sent`, while the override belongs to
  // `open`.
  batch().saveDraft(sent.id, { ...draft, overrides: { [open.id]: { selectedMembers: [] } } });
  const proposalBody = buildProposalBody(form);
  batch().prepareSubmission({ [sent.id]: proposalBody, [open.id]: proposalBody });
  batch().updateItem(sent.id, { ...sent, proposalBody, status: 'submitted' });
  batch().updateItem(sent.id, { ...open, proposalBody, status: 'creating', uploadKey: 'of another' });

  batch().reopen();
  // Reopening gave the remaining photo a new id, and with it the batch, so this late update from
  // the old run has no effect.
  batch().updateItem(sent.id, { ...open, status: 'submitted' });
  // `reopen` doesn't wait for its deletions; this gives them time to finish.
  await new Promise((resolve) => setTimeout(resolve));
  // The item's id is new but `clientSubmissionId` is still the old one, so creating the card again
  // counts as the same submission. The override has moved to the new id.
  expect(batch()).toMatchObject({
    items: [{ uri: open.uri, status: 'pending', proposalBody: null, uploadKey: null, clientSubmissionId: open.id }],
    draft: { ...draft, step: 'template', overrides: { [first().id]: { selectedMembers: [] } } },
    sessionStartedAt: null,
  });
  expect(copies()).toEqual([open.uri]);
});

test('a discarded photo stays until its upload has let go', async () => {
  const { uri } = first();
  const release = retainScanFile(uri);
  const discarding = batch().discard();
  // Awaiting `discarding` here would hang, as it waits for the release below.
  await new Promise((resolve) => setTimeout(resolve));
  expect(copies()).toEqual([uri]);
  release();
  await discarding;
  expect(copies()).toEqual([]);
});

test('a start drops what is broken, and marks what was under way as interrupted', async () => {
  // Three entries are dropped: the null, the one without an id and the one with an unknown status.
  // The unknown step makes the whole draft null, but costs no items.
  const items = [{ ...first(), status: 'uploading' }, null, { status: 'pending' }, { id: 'a', status: 'lost' }];
  await restore({ items: [...items, { id: 'b', status: 'submitted' }], draft: { ...draft, step: 'third' } });
  expect(batch()).toMatchObject({
    items: [{ status: 'failed', lastError: { code: 'interrupted', stage: 'upload' } }, { status: 'submitted' }],
    draft: null,
  });

  // Items and draft are read separately, so a list that is no list leaves the draft intact.
  await restore({ items: 7, draft });
  expect(batch()).toMatchObject({ items: [], draft });
});
