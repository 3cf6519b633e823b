/*
 * Drives useVersoChoice with mocked picking, uploading and toasts and a file system in memory.
 * open() brings the hook to a picked photo, and startUpload() leaves an upload hanging until the
 * test ends it, so that a pick, a press on a mode or an unmount can come in between. The checks
 * are on the hook's state, the toast and the crop files that remain on the disk.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { disk } from '@/platform/files/files.testing';
import { showToast } from '@/platform/toast';
import { createImageEdit } from '../../editor/imageEdit';
import { pickScanImage } from '../../photos/pickScanImage';
import { type ScanUploadResult, uploadScanImage } from '../../photos/uploadScanImage';
import { initialScanMetadataFormState } from '../formState';
import { createScanProposalDraft } from '../scanProposalDraft';
import { useVersoChoice } from './useVersoChoice';
import { initialScanMetadataVersoState, isVersoReady } from './versoState';

// Jest lifts these calls above the imports, so the factories require what they need themselves.
jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/random', () => ({ randomUuid: () => require('node:crypto').randomUUID() }));
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('../../photos/pickScanImage', () => ({ pickScanImage: jest.fn() }));
jest.mock('../../photos/uploadScanImage', () => ({ uploadScanImage: jest.fn() }));

const size = { width: 600, height: 800 };
const crop = { uri: 'rendered', ...size, source: { uri: 'back', ...size }, edit: createImageEdit() };
/**
 * The copies that committing a crop leaves on the disk; 'rendered' itself does not match.
 */
const crops = () => [...disk.keys()].filter((uri) => uri.includes('draft-card-edit-'));

/** A form whose back is picked. */
async function open() {
  disk.clear();
  disk.set(crop.uri, { size: 1 });
  jest.mocked(pickScanImage).mockResolvedValue({ uri: 'back' });
  const { result, unmount } = await renderHook(() => useVersoChoice(null, 'Could not upload'));
  await act(async () => result.current.setMode('upload'));
  await act(async () => result.current.pick());

  async function startUpload() {
    // A promise runs its callback at once, so `finish` is set before anything calls it; the `!`
    // tells TypeScript so.
    let finish!: (result: ScanUploadResult) => void;
    jest.mocked(uploadScanImage).mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
    // `void` keeps act from waiting for an upload that the test has yet to finish.
    await act(async () => void result.current.upload());
    return (imageKey: string) => act(async () => finish({ imageKey }));
  }
  return { result, unmount, startUpload };
}

test('another pick during an upload drops it, a press on the same mode does not', async () => {
  const { result, startUpload } = await open();
  const finishFirst = await startUpload();
  await act(async () => result.current.pick());
  await finishFirst('first');
  // The second pick began a new generation, so the key 'first' arrives too late to be stored.
  expect(result.current.state).toMatchObject({ versoImageKey: null, isUploadingVerso: false });

  const finishSecond = await startUpload();
  await act(async () => result.current.setMode('upload'));
  await finishSecond('second');
  expect(isVersoReady(result.current.state)).toBe(true);
  // A crop makes a new picture, so the key of the uncropped one no longer counts.
  await act(() => result.current.crop(crop));
  expect(isVersoReady(result.current.state)).toBe(false);
});

test('a pick that returns after a change of mode is ignored', async () => {
  const { result } = await open();
  await act(async () => {
    // pick() is still waiting for the picker when the mode changes in the same tick, which makes
    // its photo stale.
    result.current.pick();
    result.current.setMode('none');
  });
  expect(result.current.state.versoImageUri).toBeNull();
});

test.each([
  ['u1', 'key'],
  ['u2', null],
])('an upload by u1 is of use to %s: %s', async (id, versoImageKey) => {
  // The mode survives for both users; only the key is tied to the uploader.
  const draft = createScanProposalDraft({
    formState: initialScanMetadataFormState,
    versoState: { ...initialScanMetadataVersoState, versoMode: 'upload', versoImageKey: 'key', versoUploaderId: 'u1' },
  });
  useAuthStore.setState({ user: { id } as SessionUser });
  const { result } = await renderHook(() => useVersoChoice(draft));
  expect(result.current.state).toMatchObject({ versoMode: 'upload', versoImageKey });
});

test('a failed upload says so and can be tried again', async () => {
  const { result } = await open();
  // A plain Error has no preparation message of its own, so the text given to the hook is shown.
  jest.mocked(uploadScanImage).mockRejectedValueOnce(new Error('Gone'));
  await act(() => result.current.upload());
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Could not upload', preset: 'error' }));
  expect(result.current.state).toMatchObject({ versoImageUri: 'back', isUploadingVerso: false });
});

test('crops go when they are replaced or the form closes, but not under their upload', async () => {
  const { result, unmount, startUpload } = await open();
  await act(() => result.current.crop(crop));
  await act(() => result.current.crop(crop));
  const finish = await startUpload();
  await unmount();
  // The first crop went when the second replaced it; the second stays because the running upload
  // retains the session.
  expect(crops()).toEqual([result.current.state.versoImageUri]);
  await finish('key');
  expect(crops()).toEqual([]);
});
