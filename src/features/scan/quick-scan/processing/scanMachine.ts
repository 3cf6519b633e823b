/*
 * Runs a scan from upload through submission to polling, and projects its state for the screen.
 * Each step is an actor invoked by its state, so leaving the state stops the actor, and a new
 * `SCAN` does so from anywhere. The image key and then the job id pass through the context from
 * one step to the next. Polling reports back as `POLLED` events, which choose the substate and
 * copy the outcome.
 */
import { AppState } from 'react-native';
import { assign, fromCallback, fromPromise, setup, type SnapshotFrom } from 'xstate';
import { isAbortError } from '@/core/api/cancellation';
import type { ScanMatch, ScanSubmission } from '@/domain/records/scan';
import type { ScanUploadSource } from '../../photos/prepareScanUploadSource';
import { type ScanUploadResult, uploadScanImage } from '../../photos/uploadScanImage';
import { createScanPollingController, type ScanPollState } from './pollingController';
import { submitScan } from './requests';

/** Keeps the source's files while they are uploaded, and gives the function that lets them go. */
export type RetainSource = () => (() => void) | undefined;

type ScanContext = {
  source: ScanUploadSource | null;
  retainSource?: RetainSource;
  /**
   * Set once the upload has arrived and kept through later failures; a retry reads it to decide
   * where to begin.
   */
  imageKey: string | null;
  jobId: string | null;
  matches: ScanMatch[];
  /** The service's words for a failed job, or the error of a request. */
  error: unknown;
  /** From 0 to 1. */
  progress: number;
};

type ScanEvent =
  | { type: 'SCAN'; source: ScanUploadSource; retainSource?: RetainSource }
  | { type: 'RETRY' }
  | { type: 'POLLED'; state: ScanPollState };

/**
 * Also what `clearError` assigns: a retry loses matches, error and progress, but keeps the source
 * and the image key.
 */
const NO_OUTCOME = { matches: [], error: null, progress: 0 };
const NO_SCAN: ScanContext = { source: null, imageKey: null, jobId: null, ...NO_OUTCOME };

const uploadScan = fromPromise<ScanUploadResult, Pick<ScanContext, 'source' | 'retainSource'>>(
  async ({ input: { source, retainSource }, signal }) => {
    if (!source) throw new Error('Missing scan source');
    // Taken before the upload starts and given back in `finally`, so success, failure and an abort
    // all release the files once.
    const release = retainSource?.();
    try {
      return await uploadScanImage(source, 'photocard', signal);
    } finally {
      release?.();
    }
  },
);

const pollScan = fromCallback<ScanEvent, string | null>(({ input: jobId, sendBack }) => {
  if (!jobId) return;
  const controller = createScanPollingController({ jobId, setState: (state) => sendBack({ type: 'POLLED', state }) });
  // Whatever is not 'active' pauses, including 'inactive' and an unknown state.
  const follow = (appState: string | null | undefined) =>
    appState === 'active' ? controller.resume() : controller.pause();
  const subscription = AppState.addEventListener('change', follow);
  // The listener hears only later changes, so the present state is applied by hand. In the
  // foreground this does nothing, as the controller is already pending; otherwise it pauses before
  // the first request is sent.
  follow(AppState.currentState);
  return () => {
    subscription.remove();
    controller.stop();
  };
});

type Failure = { event: { error: unknown } };

/** A request that is still wanted is aborted only by its time limit. */
const onError = [
  { guard: ({ event }: Failure) => isAbortError(event.error), target: 'timed_out' },
  { target: 'error', actions: { type: 'keepError', params: ({ event }: Failure) => event } },
] as const;

/** Uploads again only what has not arrived. */
const onRetry = [
  {
    // After a failed job the key is there, so the picture is submitted again for a new job. After
    // a failed upload it is null, and the upload is repeated. `retrying` differs from `waiting`
    // only in the phase shown: both run the same submission.
    guard: ({ context }: { context: ScanContext }) => context.imageKey !== null,
    target: 'submitting.retrying',
    actions: 'clearError',
  },
  { target: 'uploading', actions: 'clearError' },
] as const;

/**
 * Builds one `POLLED` transition. The first whose guard holds is taken, so the order of the list
 * matters: a job paused while hashing still has the stage 'hashing', and would show as 'analyzing'
 * if stages were tested before the pause.
 */
const whenPolled = (matches: (state: ScanPollState) => boolean, target: string) =>
  ({
    // Targets with a leading dot stay inside `polling` and leave its actor running; the others
    // leave the state and thereby stop it.
    guard: ({ event }: { event: { state: ScanPollState } }) => matches(event.state),
    target,
    actions: 'updatePolling',
  }) as const;

export const scanMachine = setup({
  types: { context: {} as ScanContext, events: {} as ScanEvent },
  actors: {
    uploadScan,
    submitScan: fromPromise<ScanSubmission, string | null>(({ input, signal }) => submitScan(input, signal)),
    pollScan,
  },
  actions: {
    clearError: assign(NO_OUTCOME),
    keepError: assign((_, { error }: Failure['event']) => ({ error })),
    updatePolling: assign(({ event }) => {
      // Narrows the type, as a named action may receive any event of the machine.
      if (event.type !== 'POLLED') return {};
      const { matches, error, progress } = event.state;
      return { matches, error, progress };
    }),
  },
}).createMachine({
  id: 'scan',
  context: NO_SCAN,
  initial: 'idle',
  on: {
    SCAN: {
      target: '.uploading',
      actions: assign(({ event: { source, retainSource } }) => ({ ...NO_SCAN, source, retainSource })),
    },
  },
  states: {
    idle: {},
    uploading: {
      invoke: {
        src: 'uploadScan',
        input: ({ context: { source, retainSource } }) => ({ source, retainSource }),
        onDone: { target: 'submitting', actions: assign(({ event }) => ({ imageKey: event.output.imageKey })) },
        onError,
      },
    },
    submitting: {
      initial: 'waiting',
      states: { waiting: {}, retrying: {} },
      invoke: {
        src: 'submitScan',
        input: ({ context }) => context.imageKey,
        onDone: { target: 'polling', actions: assign(({ event }) => ({ jobId: event.output.jobId })) },
        onError,
      },
    },
    polling: {
      initial: 'waiting',
      states: { waiting: {}, analyzing: {}, finalizing: {}, paused: {} },
      invoke: { src: 'pollScan', input: ({ context }) => context.jobId },
      on: {
        POLLED: [
          whenPolled(({ status }) => status === 'completed', 'completed'),
          whenPolled(({ status }) => status === 'failed', 'error'),
          whenPolled(({ status }) => status === 'timed_out', 'timed_out'),
          whenPolled(({ status }) => status === 'paused', '.paused'),
          whenPolled(({ stage }) => stage === 'hashing' || stage === 'matching', '.analyzing'),
          whenPolled(({ stage }) => stage === 'finalizing', '.finalizing'),
          { target: '.waiting', actions: 'updatePolling' },
        ],
      },
    },
    completed: {},
    timed_out: { on: { RETRY: onRetry } },
    error: { on: { RETRY: onRetry } },
  },
});

/** What a screen shows of a scan. Its phase is the name of the innermost state. */
export function projectScan({ value, context: { matches, error, progress } }: SnapshotFrom<typeof scanMachine>) {
  // Flat states are strings and nested ones are objects: 'uploading' stays as it is, and `{
  // polling: 'paused' }` gives 'paused'. 'waiting' can come from either parent.
  const phase = typeof value === 'string' ? value : 'polling' in value ? value.polling : value.submitting;
  return { phase, matches, error, progress };
}

export type ScanView = ReturnType<typeof projectScan>;
