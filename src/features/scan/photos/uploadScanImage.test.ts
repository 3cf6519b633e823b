/*
 * Runs the upload against a fake disk, a fake decoder and a mocked `fetch`, from the address of a
 * picture to the result or error the caller gets. It also checks what is reported and which files
 * remain. Each test sets its own answer before uploading, since clearing the mocks does not remove
 * an earlier one.
 */
import { i18n } from '@/core/i18n/i18n';
import { disk } from '@/platform/files/files.testing';
import { DropZoneFileStorage } from './DropZoneFileStorage';
import { retainScanFile } from './fileRetention';
import { getScanUploadPreparationErrorMessage } from './ScanUploadPreparationError';
import { uploadScanImage } from './uploadScanImage';

jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/images', () => require('@/platform/images/images.testing'));
jest.mock('@/core/config', () => ({ API_URL: 'https://service.test/api' }));
jest.mock('@/core/session/authClient', () => ({ authClient: { getCookie: async () => 'session=1' } }));
jest.mock('@/core/errors/capture');

const { captureMobileException } = jest.requireMock('@/core/errors/capture');
const send = jest.fn<Promise<Response>, [url: string, init: RequestInit]>();
const uri = 'file:///app/files/dropzone/a.png';

/**
 * The body of a `Response` can be read once, so one call of this serves one upload.
 */
const answer = (status: number, body: string) => send.mockResolvedValue(new Response(body, { status }));

/** As on the phone, where a cancelled request fails like any other. */
const neverAnswer = () =>
  send.mockImplementation(
    (_url, { signal }) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(new Error('fetch failed')))),
  );

beforeEach(() => {
  jest.clearAllMocks();
  // Undoes the fake timers that the timeout and deletion tests switch on.
  jest.useRealTimers();
  globalThis.fetch = send as typeof fetch;
  disk.clear();
  // Shrinks to 1500 x 2000: 1500/3000 = 0.5 is a stronger limit than 2250/4000 = 0.5625.
  disk.set(uri, { size: 9000, width: 3000, height: 4000 });
});

test.each([
  ['photocard', ['file', 'profile', 'skipOptimization']],
  ['album', ['file', 'profile']],
] as const)('sends a picture for a %s, and answers with its key and prepared size', async (profile, fields) => {
  answer(201, '{"key":"k1"}');
  expect(await uploadScanImage(uri, profile)).toEqual({
    imageKey: 'k1',
    sourceDimensions: { imageWidth: 1500, imageHeight: 2000 },
  });
  const [url, { body, headers }] = send.mock.calls[0]!;
  expect([url, headers]).toEqual(['https://service.test/api/upload', { Cookie: 'session=1' }]);
  expect([...(body as unknown as Map<string, unknown>).keys()]).toEqual(fields);
  // The prepared JPEG is gone after the upload, and the original is untouched.
  expect([...disk.keys()]).toEqual([uri]);
});

// The last column counts captured exceptions: a 413 leaves none, a 503 leaves one. A body that is
// not JSON, such as "<html>", becomes an empty record with the fallback message, and a successful
// status without a text key still fails.
test.each([
  [201, '{"key":1}', { message: 'Invalid scan upload response' }, 0],
  [201, 'null', { message: 'Invalid scan upload response' }, 0],
  [422, '{"code":"IMAGE_DIMENSIONS_UNAVAILABLE"}', { code: 'image-dimensions-unavailable' }, 0],
  [413, '{"message":"Too heavy"}', { name: 'ApiError', status: 413, message: 'Too heavy' }, 0],
  [503, '<html>', { name: 'ApiError', status: 503, message: 'Upload failed', data: {} }, 1],
])('the answer %d %s fails the upload', async (status, body, error, reports) => {
  answer(status, body);
  await expect(uploadScanImage(uri)).rejects.toMatchObject(error);
  expect(captureMobileException).toHaveBeenCalledTimes(reports);
  expect([...disk.keys()]).toEqual([uri]);
});

test("a picture that is too small is explained with the service's minimum", async () => {
  // The minimum of 600 travels from this body through the error into the translated text.
  answer(422, '{"code":"IMAGE_TOO_SMALL","minimumDimension":600}');
  const error = await uploadScanImage(uri).catch((failure: unknown) => failure);
  expect(getScanUploadPreparationErrorMessage(error, i18n.t)).toBe(
    'The image must be at least 600 pixels on its longest side.',
  );
});

test('an upload that takes two minutes ends as cancelled, and is not reported', async () => {
  jest.useFakeTimers();
  neverAnswer();
  const outcome = uploadScanImage(uri).catch((error: unknown) => error);
  // Exactly the time limit. The mocked request then fails with a plain error, which must still
  // come out as an "AbortError".
  await jest.advanceTimersByTimeAsync(120_000);
  expect(await outcome).toMatchObject({ name: 'AbortError' });
  expect(captureMobileException).not.toHaveBeenCalled();
});

test('a file is deleted only when the upload and every other holder have let go of it', async () => {
  jest.useFakeTimers();
  neverAnswer();
  const controller = new AbortController();
  // With the upload's own hold, the file has three holders.
  const [releaseFirst, releaseLast] = [retainScanFile(uri), retainScanFile(uri)];
  const upload = uploadScanImage(uri, 'photocard', controller.signal);
  const deletion = DropZoneFileStorage.deleteFile(uri);
  releaseFirst();
  // A repeated release must not count. If it did, three holders would be down to none after the
  // next line, and the file would vanish during the upload.
  releaseFirst();
  releaseLast();
  // Gives a deletion that was let through too early the time to happen before the check.
  await jest.advanceTimersByTimeAsync(1000);
  expect(disk.has(uri)).toBe(true);

  controller.abort();
  await expect(upload).rejects.toMatchObject({ name: 'AbortError' });
  await deletion;
  // Neither the original nor the prepared JPEG is left.
  expect(disk.size).toBe(0);
});
