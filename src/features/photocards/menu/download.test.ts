/*
 * Checks the download of a card's picture from the press to the photo library, with the network,
 * the files and the toast mocked. The first table calls `savePhotocardToGallery` directly to pin
 * down file names; the other tests press the button through `usePhotocardDownload` and judge by
 * the toast. Expectations on `Album` and `Asset` show what reached the library.
 */
import { act, renderHook } from '@testing-library/react-native';
import { files } from '@/platform/files';
import { showToast } from '@/platform/toast';
import { savePhotocardToGallery } from './savePhotocardToGallery';
import { usePhotocardDownload } from './usePhotocardDownload';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/platform/files', () => ({ files: { documentFolder: 'docs/', download: jest.fn(), remove: jest.fn() } }));

const { Album, Asset, getPermissionsAsync, requestPermissionsAsync } = jest.requireMock('expo-media-library');
const download = jest.mocked(files.download);

// `clearAllMocks` forgets calls but keeps the set return values, so the successful defaults are
// set again after a test that breaks one.
beforeEach(() => {
  jest.clearAllMocks();
  download.mockResolvedValue({ status: 200, headers: {} });
  Album.get.mockResolvedValue(null);
  getPermissionsAsync.mockResolvedValue({ granted: true });
});

test.each([
  ['card', 'https://cdn.test/a.b/front.webp?v=1.5', 'docs/card.webp'],
  ['card', 'https://cdn.test/front.jpeg#x', 'docs/card.jpeg'],
  ['card', 'https://cdn.test/front.?v=1', 'docs/card.png'],
  ['card', 'https://cdn.test', 'docs/card.png'],
  ['card', 'https://cdn.test/SQLite/vellumtrove', 'docs/card.png'],
  ['card', 'https://cdn.test/front.x%2F%2E%2E', 'docs/card.png'],
  ['../card', 'https://cdn.test/front.db', 'docs/___card.db'],
])('the card %s from %s passes through %s', async (id, url, file) => {
  await savePhotocardToGallery(id, url);
  expect(download.mock.calls).toEqual([[url, file, expect.any(AbortSignal)]]);
  expect(jest.mocked(files.remove).mock.calls).toEqual([[file]]);
});

/** Gives the message that ends the download. */
async function pressDownload() {
  // The two variants differ in extension, so "docs/card.webp" proves that the large one was taken.
  const photocard = { id: 'card', imageVariants: { watermarked: '/marked.png', large: '/large.webp' } };
  const { result } = await renderHook(() => usePhotocardDownload(photocard));
  await act(async () => result.current.handleDownloadPress());
  expect(result.current.isDownloading).toBe(false);
  return jest.mocked(showToast).mock.lastCall?.[0].message;
}

test('the first picture creates the album and the next one joins it, both without a watermark', async () => {
  expect(await pressDownload()).toBe('Image saved to gallery');
  const album = { id: 'album' };
  Album.get.mockResolvedValue(album);
  await pressDownload();
  // Calls add up over both presses, so one entry in each list shows that the album was created
  // once and then reused.
  expect(Album.create.mock.calls).toEqual([['Vellumtrove', ['docs/card.webp']]]);
  expect(Asset.create.mock.calls).toEqual([['docs/card.webp', album]]);
});

test('nothing is fetched without the permission', async () => {
  getPermissionsAsync.mockResolvedValue({ granted: false });
  requestPermissionsAsync.mockResolvedValue({ granted: false });
  expect(await pressDownload()).toBe('Permission to save to gallery was denied');
  expect(download).not.toHaveBeenCalled();
});

// The network error mentions a permission on purpose: the word alone must not turn it into a
// permission error. In the last case the file has already been downloaded, so it has to be
// removed.
test.each([
  ['Failed to download image', () => download.mockResolvedValue({ status: 404, headers: {} })],
  ['Network error during download', () => download.mockRejectedValue(new Error('no permission to use the network'))],
  ['Permission error', () => Album.get.mockRejectedValue(new Error('missing permission'))],
])('"%s" leaves neither a picture nor a file', async (message, breakIt) => {
  breakIt();
  expect(await pressDownload()).toBe(message);
  expect(Album.create).not.toHaveBeenCalled();
  expect(files.remove).toHaveBeenCalledWith('docs/card.webp');
});
