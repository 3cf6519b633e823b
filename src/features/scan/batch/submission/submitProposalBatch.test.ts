/*
 * Runs the batch submission with a mocked upload and a mocked POST over five photos, `a` to `e`,
 * and checks the requests, the result lists and the item states left behind. The shared `items`
 * array plays the part of the store: each reported change is written back into it, so a second
 * `run()` within a test goes on from where the first one stopped. The table at the end tests the
 * classification of errors on its own.
 */
import { ApiError, type ApiErrorDiagnostics } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { ScanUploadPreparationError } from '../../photos/ScanUploadPreparationError';
import { uploadScanImage } from '../../photos/uploadScanImage';
import { type ContributionItem, createContributionItem } from '../contributionItem';
import { classifySubmissionFailure } from './classifySubmissionFailure';
import { submitProposalBatch } from './submitProposalBatch';

jest.mock('@/core/api/client', () => ({ apiClient: { post: jest.fn() } }));
jest.mock('../../photos/uploadScanImage', () => ({ uploadScanImage: jest.fn() }));

const post = jest.mocked(apiClient.post);
const upload = jest.mocked(uploadScanImage);
const refusal = (status: number) => new ApiError('No', status, null, {} as ApiErrorDiagnostics);
const proposalBody = { artistIds: ['x'], memberIds: ['y'], albumIds: ['z'], type: 'photocard' as const };

let items: ContributionItem[];
let mostInFlight: number;

/**
 * Reads `items` at the time of the call. `options` is spread last, so a test that passed its own
 * `onItemUpdate` would switch off both the write-back and the count of photos in flight.
 */
function run(options: Omit<Parameters<typeof submitProposalBatch>[0], 'items'> = {}) {
  return submitProposalBatch({
    items,
    onItemUpdate(changed) {
      items = items.map((item) => (item.id === changed.id ? changed : item));
      // A photo counts as in flight from the start of its upload until its creation has ended, so
      // the peak covers both requests.
      const inFlight = items.filter(({ status }) => status === 'uploading' || status === 'creating');
      mostInFlight = Math.max(mostInFlight, inFlight.length);
    },
    ...options,
  });
}

beforeEach(() => {
  items = ['a', 'b', 'c', 'd', 'e'].map((id) => ({ ...createContributionItem(id, { uri: id }), proposalBody }));
  mostInFlight = 0;
  // The submission hands the whole item to the upload, hence the cast. `mockReset` also drops
  // one-time answers that an earlier test queued but did not use.
  upload.mockReset().mockImplementation(async (source) => ({
    imageKey: `key-${(source as ContributionItem).id}`,
    sourceDimensions: { imageWidth: 600, imageHeight: 800 },
  }));
  post.mockReset().mockResolvedValue({ data: { id: 'card' }, status: 201 });
});

test('photos go two at a time, in order, each with its key, size and submission id', async () => {
  expect((await run()).successfulIds).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(mostInFlight).toBe(2);
  expect(post.mock.calls.map(([, body]) => body)).toEqual(
    items.map(({ id }) => ({
      ...proposalBody,
      imageWidth: 600,
      imageHeight: 800,
      imageKey: `key-${id}`,
      clientSubmissionId: id,
    })),
  );
});

test('an expired session pauses the run, and resuming uploads nothing twice', async () => {
  const onBatchPause = jest.fn();
  // Photo `a` posts first and gets the 401. By then `b` is under way and is allowed to finish,
  // while `c`, `d` and `e` are not taken from the queue.
  post.mockRejectedValueOnce(refusal(401));
  expect(await run({ onBatchPause })).toEqual({ failedIds: ['a'], successfulIds: ['b'], pendingIds: ['c', 'd', 'e'] });
  expect(onBatchPause).toHaveBeenCalledWith(expect.objectContaining({ code: 'session-expired' }));

  expect((await run()).successfulIds).toEqual(['a', 'c', 'd', 'e']);
  // Two uploads in the first run and three in the second. Photo `a` kept its upload key, so it
  // went straight to creation.
  expect(upload).toHaveBeenCalledTimes(5);
});

test('other failures stop only their photo, and only a retry takes up those that allow one', async () => {
  // The 403 goes to `a` and cannot be retried. The 204 goes to `b`: it succeeds as a request but
  // carries no id, which counts as a failed creation that can be retried.
  post.mockRejectedValueOnce(refusal(403)).mockResolvedValueOnce({ data: null, status: 204 });
  expect(await run()).toMatchObject({ failedIds: ['a', 'b'], pendingIds: [] });
  expect(items[1]!.lastError).toMatchObject({ code: 'create-failed', retryable: true });

  // A plain resume picks up neither failed photo, so all three lists are empty. The retry names
  // both, yet only `b` allows it.
  expect(await run()).toEqual({ failedIds: [], successfulIds: [], pendingIds: [] });
  expect((await run({ intent: { type: 'RETRY', itemIds: ['a', 'b'] } })).successfulIds).toEqual(['b']);
});

test('an expired upload is sent again', async () => {
  // With this code the old key must not be reused, unlike after an expired session, where the
  // retry keeps it.
  const lastError = { code: 'upload-expired', message: '', retryable: true, stage: 'create' } as const;
  items = [{ ...items[0]!, status: 'failed', uploadKey: 'old', lastError }];
  await run({ intent: { type: 'RETRY', itemIds: ['a'] } });
  expect(items).toMatchObject([{ status: 'submitted', uploadKey: 'key-a' }]);
});

test('after a sign-out no further request goes out', async () => {
  let isSignedIn = true;
  const running = run({ isSignedIn: () => isSignedIn });
  // `run` works synchronously up to its first await, so the uploads of `a` and `b` have begun
  // while the user was still signed in. The check before creation then fails for both.
  isSignedIn = false;
  expect(await running).toMatchObject({ failedIds: ['a', 'b'], pendingIds: ['c', 'd', 'e'] });
  expect(items[0]!.lastError?.code).toBe('session-expired');
  expect(post).not.toHaveBeenCalled();
});

test('a discarded batch starts no further photo and hears nothing more', async () => {
  let isCurrent = true;
  const running = run({ isCurrent: () => isCurrent });
  // Photos `a` and `b` still run to their end, but their later changes are not reported, so here
  // they stay at `uploading`.
  isCurrent = false;
  await running;
  expect(items.map(({ status }) => status)).toEqual(['uploading', 'uploading', 'pending', 'pending', 'pending']);
  expect(upload).toHaveBeenCalledTimes(2);
});

// Columns are code, retryable, stage and error. The stage matters: a 404 is final during creation
// but can be retried during upload. A `TypeError` with status 0 counts as a timeout, one without a
// status as a missing network.
test.each([
  ['image-too-small', false, 'upload', new ScanUploadPreparationError('image-too-small', '', 600)],
  ['image-size-unavailable', true, 'upload', new ScanUploadPreparationError('image-size-unavailable', '')],
  ['forbidden', false, 'create', refusal(403)],
  ['backend-timeout', true, 'create', refusal(504)],
  ['validation-failed', false, 'create', refusal(404)],
  ['upload-failed', true, 'upload', refusal(404)],
  ['validation-failed', true, 'create', refusal(422)],
  ['validation-failed', true, 'create', refusal(409)],
  ['client-timeout', true, 'create', Object.assign(new Error(), { name: 'AbortError' })],
  ['client-timeout', true, 'create', Object.assign(new TypeError('Network request failed'), { status: 0 })],
  ['network-unavailable', true, 'upload', new TypeError('Failed to fetch')],
  ['create-failed', true, 'create', 'strange'],
] as const)('%s (retryable: %s) during %s', (code, retryable, stage, error) => {
  expect(classifySubmissionFailure(error, stage)).toMatchObject({ code, retryable, stage });
});
