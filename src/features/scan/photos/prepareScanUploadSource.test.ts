/*
 * Checks how a picture becomes a JPEG within the limits, on a fake disk and a fake decoder.
 * Besides the result, the tests look at what is left on the disk, since attempts and prepared
 * copies must go while the picked file stays.
 */
import { disk } from '@/platform/files/files.testing';
import { decodeImage, getEncodedSize } from '@/platform/images/images.testing';
import { prepareScanUploadSource } from './prepareScanUploadSource';

jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/images', () => require('@/platform/images/images.testing'));

const uri = 'file:///picked/card.v2.png';
const MB = 1024 * 1024;

beforeEach(() => {
  jest.clearAllMocks();
  disk.clear();
  // Small enough to pass at the first quality; a test that needs a heavy JPEG overrides it.
  getEncodedSize.mockReturnValue(1000);
});

// The side that needs the stronger shrinking decides. For 4000 x 3000 the factors are 2250/4000 =
// 0.5625 and 1500/3000 = 0.5, so 0.5 gives 2000 x 1500. For 6000 x 2000 the long side decides with
// 0.375. A photo that fits is not enlarged.
test.each([
  [4000, 3000, 2000, 1500],
  [3000, 4000, 1500, 2000],
  [6000, 2000, 2250, 750],
  [2000, 2000, 1500, 1500],
  [1000, 800, 1000, 800],
])('a photo of %d x %d is decoded once, and becomes %d x %d', async (width, height, toWidth, toHeight) => {
  disk.set(uri, { size: MB, width, height });
  const { source, cleanup } = await prepareScanUploadSource({ uri, width, height });
  expect(source).toMatchObject({ width: toWidth, height: toHeight, fileName: 'scan-upload-card.v2.jpg' });
  expect(decodeImage).toHaveBeenCalledTimes(1);
  await cleanup();
  expect([...disk.keys()]).toEqual([uri]);
});

test('gives up quality first and size next, and leaves none of its attempts behind', async () => {
  disk.set(uri, { size: MB, width: 4500, height: 3000 });
  // One byte over the limit, so every attempt is refused.
  getEncodedSize.mockReturnValue(5 * MB + 1);
  await expect(prepareScanUploadSource(uri)).rejects.toMatchObject({ code: 'image-too-large' });
  // Three passes with four qualities each make twelve attempts. The widths are 2250, then 2250 x
  // 0.8 = 1800, then 2250 x 0.64 = 1440.
  expect(getEncodedSize.mock.calls.map(([{ width }, quality]) => [width, quality])).toEqual(
    [2250, 1800, 1440].flatMap((width) => [0.8, 0.6, 0.4, 0.25].map((quality) => [width, quality])),
  );
  expect([...disk.keys()]).toEqual([uri]);
});

test('a file that is no picture is told from a passing fault', async () => {
  disk.set(uri, { size: MB });
  await expect(prepareScanUploadSource(uri)).rejects.toMatchObject({ code: 'image-dimensions-unavailable' });
  expect([...disk.keys()]).toEqual([uri]);
});

test('a prepared photo is used as it is, and not deleted afterwards', async () => {
  // Exactly the limit, which still passes.
  disk.set(uri, { size: 5 * MB });
  const prepared = { uri, width: 1500, height: 2250, normalized: true };
  const { source, cleanup } = await prepareScanUploadSource(prepared);
  // For a reused file the cleanup does nothing, because the file belongs to the caller.
  await cleanup();
  expect(source).toEqual(prepared);
  expect(disk.has(uri)).toBe(true);
});

// An empty file already fails the size check that comes before both paths. The 2400 x 1200 picture
// is refused for its long side alone, as 2250/2400 is below 1.
test.each([
  ['empty', 0, {}, 'image-size-unavailable'],
  ['prepared but too heavy', 6 * MB, { normalized: true, width: 900, height: 600 }, 'image-too-large'],
  ['prepared but too wide', MB, { normalized: true, width: 2400, height: 1200 }, 'image-dimensions-unavailable'],
  ['prepared but unmeasured', MB, { normalized: true }, 'image-dimensions-unavailable'],
])('a file that is %s is refused without decoding', async (_, size, fields, code) => {
  disk.set(uri, { size });
  await expect(prepareScanUploadSource({ uri, ...fields })).rejects.toMatchObject({ code });
  expect(decodeImage).not.toHaveBeenCalled();
});
