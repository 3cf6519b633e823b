/*
 * Runs the deletion at the start against a fake disk that holds both files something still names
 * and files nothing names, then compares the addresses that have gone with the expected ones. The
 * item, the batch and the start address each protect a file in their own way.
 */
import { disk, files } from '@/platform/files/files.testing';
import { useContributionBatchStore } from '../batch/contributionBatchStore';
import { deleteLeftFiles } from './deleteLeftFiles';
import type { DropZoneItem } from './dropZoneItem';

jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
// Encoding leaves `dz-9.jpg` as it is, so a plain search for the name finds it in this address.
jest.mock('@/platform/windows', () => ({
  windows: {
    ...jest.requireActual('@/platform/windows').windows,
    startAddress: 'http://app/scan/propose?sourceUri=http%3A%2F%2Fapp%2Ffiles%2Fdocument%2Fdropzone%2Fdz-9.jpg',
  },
}));
jest.mock('@/platform/random', () => ({ randomUuid: () => require('node:crypto').randomUUID() }));

const item: DropZoneItem = {
  id: 'dz-1',
  source: { uri: `${files.documentFolder}dropzone/picked.jpg` },
  stagedUri: null,
  // The same folder under another address, as a phone may list it.
  cachedUri: 'file:///data/user/0/app/files/dropzone/dz-1-edit-x.jpg',
  imageWidth: 900,
  imageHeight: 1200,
  fileSize: 1,
  addedAt: '',
  status: 'ready',
  error: null,
};

test('only what no photo, batch, draft or open page names is deleted', async () => {
  disk.set('picked.png', { size: 1 });
  await useContributionBatchStore.getState().setItems([{ uri: 'picked.png' }]);
  const needed = [
    'dropzone/picked.jpg',
    'dropzone/dz-1-edit-x.jpg',
    'dropzone/dz-1.source.jpg',
    'dropzone/dz-9.jpg',
    'offline-images/1.jpg',
  ];
  const left = ['dropzone/dz-2.jpg', 'dropzone/dz-2.source.heic', 'contributions/discarded.png'];
  for (const name of [...needed, ...left]) disk.set(files.documentFolder + name, { size: 1 });

  // Listed after the batch was saved, so its file is among those that must survive.
  const before = [...disk.keys()];
  await deleteLeftFiles([item]);
  // The deletions are started but not awaited, so they need a turn to finish.
  await new Promise((resolve) => setTimeout(resolve));
  expect(before.filter((uri) => !disk.has(uri))).toEqual(left.map((name) => files.documentFolder + name));
});
