/*
 * Runs the review hook with a mocked card detection, so that a test decides what is found and
 * when. The send mock is the submit callback: its call count shows whether a check let the photos
 * through, held them back or was abandoned.
 */
import { act, renderHook } from '@testing-library/react-native';
import { cropTo, rectangle } from './edits.testing';
import type { Corners } from './imageEdit';
import { detectCardBoundary } from './imageProcessor';
import { type CropReviewImage, useCropQualityReview } from './useCropQualityReview';

jest.mock('./imageProcessor', () => ({ detectCardBoundary: jest.fn() }));
jest.mock('@/core/errors/capture');

const detect = jest.mocked(detectCardBoundary);
const card = rectangle(0.1, 0.1, 0.9, 0.9);
const send = jest.fn();

/**
 * Without a crop the image gets neither source nor edit, and the hook skips it.
 */
function photo(id: string, crop?: Corners): CropReviewImage {
  const editing = crop && { source: { uri: id, width: 900, height: 1200 }, edit: cropTo(crop) };
  return { id, label: id, image: { uri: id, ...editing }, onCommit: jest.fn() };
}

/**
 * Starts at x 0.3 while the detected card starts at 0.1, so a strip of the card is lost.
 */
const cut = photo('cut', rectangle(0.3, 0.1, 0.9, 0.9));
const review = (initialProps: CropReviewImage[]) =>
  renderHook((images: CropReviewImage[]) => useCropQualityReview(images, send), { initialProps });

// Resetting also drops mocked results, so the default card has to be set again.
beforeEach(() => {
  jest.resetAllMocks();
  detect.mockResolvedValue(card);
});

test('names the photo whose crop cuts the card, and sends once when told to go on', async () => {
  const { result } = await review([photo('plain'), cut, photo('neat', card)]);
  await act(() => result.current.requestSubmit());
  expect(result.current.warnings).toEqual([cut]);
  expect(send).not.toHaveBeenCalled();

  // The first call clears the key to confirm before it awaits anything, so the second one finds
  // nothing to confirm.
  await act(() => Promise.all([result.current.continueAnyway(), result.current.continueAnyway()]));
  expect(result.current.warnings).toEqual([]);
  expect(send).toHaveBeenCalledTimes(1);
  // Two detections for three photos, since the plain one has no crop to check.
  expect(detect).toHaveBeenCalledTimes(2);
});

test('a new crop takes the warning away', async () => {
  const { result, rerender } = await review([cut]);
  await act(() => result.current.requestSubmit());
  // Same id but another edit: the hook's key covers the image too, so the stored warning no longer
  // matches.
  await rerender([photo('cut', card)]);
  expect(result.current.warnings).toEqual([]);
});

test('a failed check holds nothing back, and a double press sends once', async () => {
  detect.mockRejectedValue(new Error('OpenCV is not there'));
  const { result } = await review([cut]);
  // The second press is stopped by a ref that is set before the first await; state would not
  // change until the next render.
  await act(() => Promise.all([result.current.requestSubmit(), result.current.requestSubmit()]));
  expect(send).toHaveBeenCalledTimes(1);
});

test.each(['the photos change', 'the screen goes'])('nothing is sent when %s during the check', async (event) => {
  const detection = Promise.withResolvers<Corners>();
  detect.mockReturnValue(detection.promise);
  const { result, rerender, unmount } = await review([photo('neat', card)]);
  await act(() => void result.current.requestSubmit());
  // A rerender changes the key and an unmount empties the latest ref. Either way the pending check
  // is no longer wanted.
  await (event === 'the screen goes' ? unmount() : rerender([cut]));
  await act(async () => detection.resolve(card));
  expect(send).not.toHaveBeenCalled();
});
