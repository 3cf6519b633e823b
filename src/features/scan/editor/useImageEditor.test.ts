/*
 * Runs the editor hook against fakes for files, images and vision. The shared disk shows which
 * files exist, so that clean-up can be checked along with the results. Promises held open by a
 * test place detection or rendering after a change or after the unmount.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { disk } from '@/platform/files/files.testing';
import type { Point } from '@/platform/vision/types';
import { vision } from '@/platform/vision/vision.testing';
import type { EditorImage } from './editorImage';
import { cropTo, rectangle } from './edits.testing';
import { useImageEditor } from './useImageEditor';

// Jest lifts these calls above the imports, so each factory requires its fake itself instead of
// using an imported name.
jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/images', () => require('@/platform/images/images.testing'));
jest.mock('@/platform/vision', () => require('@/platform/vision/vision.testing'));

const source = { uri: 'photo', width: 3000, height: 4000 };
const card = rectangle(0.1, 0.1, 0.9, 0.9);
const ownCrop = cropTo(rectangle(0.2, 0.2, 0.7, 0.7));
const onCommit = jest.fn();

/**
 * Waits until the working copy is ready or has failed. Corner detection is not waited for and may
 * still be running.
 */
async function open(image: EditorImage = { uri: source.uri }) {
  const editor = await renderHook(() => useImageEditor(image, onCommit));
  await waitFor(() => expect(editor.result.current.busy).toBe(false));
  return editor;
}

beforeEach(() => {
  onCommit.mockReset();
  disk.clear();
  disk.set(source.uri, { ...source, size: 9000 });
});

test('corners that are found late leave alone what the collector has moved', async () => {
  const outlines = Promise.withResolvers<Point[][]>();
  // Held open so that the update below comes first and marks the session as touched.
  vision.findOutlines.mockReturnValueOnce(outlines.promise);
  const { result } = await open();
  await act(() => result.current.update(ownCrop));
  await act(async () => outlines.resolve([card]));
  expect(result.current.edit).toEqual(ownCrop);
});

test('an earlier crop keeps its corners, and is cut from its source again', async () => {
  vision.findOutlines.mockResolvedValueOnce([card]);
  const { result } = await open({ uri: 'earlier-crop', source, edit: ownCrop });
  await act(() => result.current.commit());
  // The outline spans half of 3000 x 4000, hence 1500 x 2000. The found card is ignored because an
  // earlier edit was given.
  expect(onCommit).toHaveBeenCalledWith(expect.objectContaining({ source, edit: ownCrop, width: 1500, height: 2000 }));
});

test('a crop that its receiver rejects is deleted, and the error goes with the next change', async () => {
  onCommit.mockRejectedValue(new Error('No room'));
  const { result } = await open();
  await act(() => result.current.commit());
  expect(result.current).toMatchObject({ error: true, busy: false });
  // The file goes as soon as the receiver rejects it, while the editor is still open.
  expect(disk.has(onCommit.mock.lastCall[0].uri)).toBe(false);
  await act(() => result.current.update(ownCrop));
  expect(result.current.error).toBe(false);
});

test('a crop that is finished after the editor has gone reaches nobody and leaves nothing', async () => {
  const rendering = Promise.withResolvers<void>();
  vision.warp.mockImplementationOnce((_uri, _corners, _size, to) =>
    rendering.promise.then(() => void disk.set(to, { size: 1 })),
  );
  const { result, unmount } = await open();
  let commit: Promise<void> | undefined;
  // The void keeps act from waiting for the commit, which cannot end before rendering is resolved
  // below.
  await act(() => void (commit = result.current.commit()));
  await unmount();
  rendering.resolve();
  await commit;
  expect(onCommit).not.toHaveBeenCalled();
  // Closing the session removed the working copy, and the late result was deleted when the closed
  // session refused to adopt it. Only the photo itself remains.
  expect([...disk.keys()]).toEqual([source.uri]);
});

test('a file that is no picture ends in the error', async () => {
  // The disk holds nothing under this name, so preparing the working copy fails.
  const { result } = await open({ uri: 'missing' });
  expect(result.current).toMatchObject({ error: true, workingCopy: undefined });
});
