/*
 * Drives whole scans through the coordinator with a mocked upload, API client and app state, and
 * checks the view a screen would get. Fake timers stand in for the waiting, so the times in the
 * tests follow from the polling delays and limits. Each test starts with a new coordinator and one
 * subscriber, and with mocks that upload, submit and then answer without ever ending the job.
 */
import { AppState, type AppStateStatus } from 'react-native';
import { apiClient } from '@/core/api/client';
import { uploadScanImage } from '../../photos/uploadScanImage';
import { projectScan } from './scanMachine';
import { createScanProcessingCoordinator } from './useScanProcessing';

jest.mock('@/core/api/client', () => ({ apiClient: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../../photos/uploadScanImage', () => ({ uploadScanImage: jest.fn() }));

const { get, post } = jest.mocked(apiClient);
const upload = jest.mocked(uploadScanImage);
const answer = (data: unknown) => ({ data, status: 200 });
/**
 * Polling reads `status` from the error to tell a passing failure from a final one.
 */
const refusal = (status: number) => Object.assign(new Error(`Refused: ${status}`), { status });
/**
 * Also lets promises settle, so `wait(0)` carries a scan through upload and submission, up to the
 * first polling delay.
 */
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

let coordinator: ReturnType<typeof createScanProcessingCoordinator>;
let leave: () => void;
let setAppState: (state: AppStateStatus) => void;
const view = () => projectScan(coordinator.getSnapshot());

beforeEach(() => {
  jest.useFakeTimers();
  // With any other state, polling would pause as soon as it starts.
  Object.assign(AppState, { currentState: 'active' });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    // Keeps the listener, so that a test can move the app to the background and back.
    setAppState = listener;
    return { remove() {} };
  });
  upload.mockReset().mockResolvedValue({ imageKey: 'key' });
  post.mockReset().mockResolvedValue(answer({ jobId: 'job' }));
  // An answer without a status leaves the job pending, and polling goes on.
  get.mockReset().mockResolvedValue(answer({}));
  coordinator = createScanProcessingCoordinator();
  leave = coordinator.subscribe(() => {});
});
afterEach(() => {
  // Ends the scan while the fake timers are still installed.
  leave();
  jest.useRealTimers();
});

test('a scan follows the stages of its job, and keeps the last known progress', async () => {
  for (const data of [{ stage: 'hashing', progress: 0.3 }, { stage: 'finalizing' }, { status: 'completed' }]) {
    get.mockResolvedValueOnce(answer(data));
  }
  coordinator.scan('photo');
  const seen = [view()];
  // The delays grow by 400 ms, which puts the requests at 400, 1200 and 2400 ms. The second answer
  // has no progress, so 0.3 stays.
  for (const ms of [0, 400, 800, 1200]) seen.push(await wait(ms).then(view));
  expect(seen.map(({ phase, progress }) => `${phase} ${progress}`)).toEqual([
    'uploading 0',
    'waiting 0',
    'analyzing 0.3',
    'finalizing 0.3',
    'completed 1',
  ]);
});

test('an endless job gets 20 requests, and Retry submits the same picture', async () => {
  coordinator.scan('photo');
  // Delays grow to 4 s and stay there, so requests 10 to 20 go out every 4 s from 22 s to 62 s.
  // The 19th, at 58 s, is still within the 60 s of active time; the 20th is past them and ends the
  // scan.
  await wait(61_999);
  expect(view().phase).toBe('waiting');
  await wait(60_000);
  expect([view().phase, get.mock.calls.length]).toEqual(['timed_out', 20]);

  coordinator.retry();
  expect(view()).toMatchObject({ phase: 'retrying', error: null });
  await wait(0);
  expect([upload.mock.calls.length, post.mock.calls.length]).toEqual([1, 2]);
});

test.each([
  [400, 400],
  [404, 6000],
  [503, 62_000],
])('answers of %i end the scan after %i ms', async (status, ms) => {
  get.mockRejectedValue(refusal(status));
  coordinator.scan('photo');
  // A 400 is final at the first request. A 404 is forgiven at 4 s but not at 6 s, as the grace
  // ends at 5 s. A 503 is forgiven up to 60 s, so the request at 62 s is the last.
  await wait(ms - 1);
  expect(view().phase).toBe('waiting');
  await wait(1);
  expect(view()).toMatchObject({ phase: 'error', error: refusal(status) });
});

const abort = Object.assign(new Error('signal is aborted without reason'), { name: 'AbortError' });

test('an upload and a submission that reach their time limit end as a scan that took too long', async () => {
  upload.mockRejectedValueOnce(abort);
  post.mockRejectedValueOnce(abort);
  coordinator.scan('photo');
  await wait(0);
  expect([view().phase, upload.mock.calls.length]).toEqual(['timed_out', 1]);
  // The upload never arrived, so this retry repeats it. The next one finds an image key and only
  // submits, which leaves the count at 2.
  coordinator.retry();
  await wait(0);
  expect([view().phase, upload.mock.calls.length]).toEqual(['timed_out', 2]);
  coordinator.retry();
  await wait(0);
  expect([view().phase, upload.mock.calls.length]).toEqual(['waiting', 2]);
});

test('a service that never answers ends the scan as one that took too long', async () => {
  get.mockImplementation(
    (_path, options) => new Promise((_, reject) => options?.signal?.addEventListener('abort', () => reject(abort))),
  );
  coordinator.scan('photo');
  // With each request cut off after 10 s, the sixth starts at 58.4 s and ends at 68.4 s, when the
  // active time is used up.
  await wait(80_000);
  expect(view().phase).toBe('timed_out');
});

test('the background drops the answer under way and does not count as time', async () => {
  get.mockImplementationOnce(async () => {
    // Pauses while the request is under way, so its 'completed' belongs to an older generation and
    // is dropped.
    setAppState('background');
    return answer({ status: 'completed' });
  });
  coordinator.scan('photo');
  // Twice the active budget, yet only the first 400 ms count.
  await wait(120_000);
  expect([view().phase, get.mock.calls.length]).toEqual(['paused', 1]);
  setAppState('active');
  await wait(0);
  expect([view().phase, get.mock.calls.length]).toEqual(['waiting', 2]);
});

test('a failed upload is repeated, and a submission without a job fails', async () => {
  upload.mockRejectedValueOnce(new Error('Upload failed'));
  post.mockResolvedValueOnce(answer(null));
  coordinator.scan('photo');
  await wait(0);
  expect(view()).toMatchObject({ phase: 'error', error: new Error('Upload failed') });
  coordinator.retry();
  await wait(0);
  expect(view()).toMatchObject({ phase: 'error', error: new Error('Scan failed') });
});

test('a new scan and leaving each abort the upload and release its files', async () => {
  upload.mockImplementation(
    (_source, _profile, signal) => new Promise((_, reject) => signal?.addEventListener('abort', reject)),
  );
  const release = jest.fn();
  coordinator.scan('photo', () => release);
  coordinator.scan('other', () => release);
  await wait(0);
  // Only the first scan's files are released; the second upload is still running.
  expect(release).toHaveBeenCalledTimes(1);
  leave();
  await wait(0);
  expect(release).toHaveBeenCalledTimes(2);

  // The last subscriber's leaving has reset the scan. Subscribing again also gives `afterEach` a
  // subscription to end.
  leave = coordinator.subscribe(() => {});
  expect(view().phase).toBe('idle');
});
