import { isAbortError } from '@/core/api/cancellation';
import type { ScanMatch, ScanResultResponse, ScanStage } from '@/domain/records/scan';
import { fetchScanResult } from './requests';

const DELAY_STEP_MS = 400;
const MAX_DELAY_MS = 4000;
/** This and the next count only the time in which the app is in the foreground. */
const ACTIVE_BUDGET_MS = 60_000;
/** A job may be unknown to the service for a moment after its submission. */
const NOT_FOUND_GRACE_MS = 5000;

export type ScanPollState = {
  status: 'pending' | 'paused' | 'completed' | 'failed' | 'timed_out';
  matches: ScanMatch[];
  /** The service's words for a failed job, or the error of a request. */
  error: unknown;
  progress: number;
  stage: ScanStage;
};

interface PollingOptions {
  jobId: string;
  /** Hears of every change, starting with the initial state. */
  setState: (state: ScanPollState) => void;
  fetchResult?: (jobId: string) => Promise<ScanResultResponse>;
}

/** Whether a request that failed after so much active time is worth another. */
function isPassingFailure(failure: unknown, activeMs: number): boolean {
  // Cut off by its own time limit. If the scan's time is up too, that says more than the words of an abort.
  if (isAbortError(failure)) return true;
  const status = (failure as { status?: unknown } | null | undefined)?.status;
  if (status === 404) return activeMs < NOT_FOUND_GRACE_MS;
  return (typeof status !== 'number' || status >= 500) && activeMs < ACTIVE_BUDGET_MS;
}

/** Asks for a job's result, at growing intervals, until it ends or the time is up. */
export function createScanPollingController({ jobId, setState, fetchResult = fetchScanResult }: PollingOptions) {
  let state: ScanPollState = { status: 'pending', matches: [], error: null, progress: 0, stage: 'queued' };
  let timer: ReturnType<typeof setTimeout> | undefined;
  let followUps = 0;
  let bankedMs = 0;
  let activeSince = Date.now();
  /** Moves on with every request, pause and stop: an answer to an older one is dropped. */
  let generation = 0;
  let isFinished = false;

  const getActiveMs = () => bankedMs + Date.now() - activeSince;

  function report(changes: Partial<ScanPollState>) {
    state = { ...state, ...changes };
    setState(state);
  }

  function halt() {
    generation += 1;
    clearTimeout(timer);
  }

  function stop() {
    isFinished = true;
    halt();
  }

  function finish(changes: Partial<ScanPollState>) {
    stop();
    report(changes);
  }

  function schedule(delayMs: number) {
    clearTimeout(timer);
    timer = setTimeout(() => void request(), delayMs);
  }

  function followUp() {
    if (getActiveMs() >= ACTIVE_BUDGET_MS) {
      return finish({ status: 'timed_out' });
    }
    followUps += 1;
    schedule(Math.min(DELAY_STEP_MS * (followUps + 1), MAX_DELAY_MS));
  }

  async function request() {
    const own = ++generation;
    const isCurrent = () => own === generation;
    try {
      const { status, matches, error, progress, stage } = await fetchResult(jobId);
      if (!isCurrent()) return;
      if (status === 'completed') return finish({ status, matches: matches ?? [], progress: 1, stage: 'completed' });
      if (status === 'failed') return finish({ status, error });
      report({ progress: progress ?? state.progress, stage: stage ?? state.stage });
    } catch (failure) {
      if (isCurrent() && !isPassingFailure(failure, getActiveMs())) {
        finish({ status: 'failed', error: failure });
      }
    }
    if (isCurrent()) followUp();
  }

  schedule(DELAY_STEP_MS);
  setState(state);

  return {
    pause() {
      if (isFinished || state.status === 'paused') return;
      bankedMs = getActiveMs();
      halt();
      report({ status: 'paused' });
    },
    resume() {
      if (isFinished || state.status !== 'paused') return;
      activeSince = Date.now();
      schedule(0);
      report({ status: 'pending' });
    },
    stop,
  };
}
