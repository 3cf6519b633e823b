/*
 * Checks how the image cache names files and how overlapping calls for one address share a
 * download. The fake file system reports each file as absent, so `store` has to reach
 * `downloadFile`, whose outcome the tests set through `failure` and `control`.
 */
import { OfflineSyncPausedError } from '../preparation/errors';
import { OfflineImageCache } from './OfflineImageCache';

const control = (canContinue = true) => ({ signal: new AbortController().signal, shouldContinue: () => canContinue });

function createCache(failure?: Error) {
  // Asks `shouldContinue` first, so a stopped caller gets a pause and not the prepared failure.
  const downloadFile = jest.fn(async (_url: string, _to: string, { shouldContinue }: ReturnType<typeof control>) => {
    if (!shouldContinue()) throw new OfflineSyncPausedError();
    if (failure) throw failure;
  });
  const files = { getSize: async () => null, remove: async () => {} };
  const cache = new OfflineImageCache({ baseDir: '/images', files, downloadFile, versionForUrl: async () => 'v' });
  return { cache, downloadFile };
}

// Query and fragment are cut before the ending is read, and an ending counts only with one to five
// letters or digits. `toolong` has seven, so it falls back to `jpg`.
test.each([
  ['https://pictures.test/front.PNG?size=2.5#a.b', 'url-v.png'],
  ['https://pictures.test/a.webp/front', 'url-v.jpg'],
  ['https://pictures.test/front.', 'url-v.jpg'],
  ['https://pictures.test/front.%2F..%2Fdb', 'url-v.jpg'],
  ['https://pictures.test/front.toolong', 'url-v.jpg'],
])('%s is kept as %s', async (url, relativePath) => {
  expect(await createCache().cache.store(url, control())).toMatchObject({ relativePath });
});

test('overlapping callers share one download, and its failure', async () => {
  const { cache, downloadFile } = createCache(new Error('No connection'));
  const outcomes = await Promise.allSettled([cache.store('a.webp', control()), cache.store('a.webp', control())]);
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(downloadFile).toHaveBeenCalledTimes(1);
});

// The second caller joins, meets the first one's pause and starts again under its own control,
// hence `downloaded: true`.
test('but not the stop of the one who began it', async () => {
  const { cache } = createCache();
  const outcomes = await Promise.allSettled([cache.store('a.webp', control(false)), cache.store('a.webp', control())]);
  expect(outcomes).toMatchObject([{ status: 'rejected' }, { value: { downloaded: true } }]);
});
