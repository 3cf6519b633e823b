import { ApiError, getServiceMessage } from '@/core/api/ApiError';
import { isAbortError } from '@/core/api/cancellation';
import { isExpectedMobileConnectivityError } from '@/core/errors/connectivity';
import { isScanUploadPreparationError } from '../../photos/ScanUploadPreparationError';
import type { ContributionFailure } from '../contributionItem';

type Stage = ContributionFailure['stage'];
type Verdict = Omit<ContributionFailure, 'stage'>;

/** The collector who started the run is signed in no longer. */
export class SignedOutError extends Error {}

const retryable = (code: string, message?: string): Verdict => ({ code, message, retryable: true });
const final = (code: string, message?: string): Verdict => ({ code, message, retryable: false });

const SESSION_EXPIRED = retryable('session-expired');
const BACKEND_TIMEOUT = retryable('backend-timeout');
const CLIENT_TIMEOUT = retryable('client-timeout');
const NO_NETWORK = retryable('network-unavailable');
const UNEXPLAINED: Record<Stage, Verdict> = {
  upload: retryable('upload-failed'),
  create: retryable('create-failed'),
};

function judgeRefusal(error: ApiError, stage: Stage): Verdict {
  const { status } = error;
  const message = getServiceMessage(error);
  if (status === 401) return SESSION_EXPIRED;
  if (status === 403) return final('forbidden', message);
  if (status === 408 || status === 504) return BACKEND_TIMEOUT;
  if (status === 404 && stage === 'create') return final('validation-failed', message);
  if (status === 400 || status === 409 || status === 422) return retryable('validation-failed', message);
  return { ...UNEXPLAINED[stage], message };
}

function judge(error: unknown, stage: Stage): Verdict {
  if (isScanUploadPreparationError(error)) {
    const { code, minimumDimension } = error;
    return { code, minimumDimension, retryable: code !== 'image-too-large' && code !== 'image-too-small' };
  }
  if (error instanceof SignedOutError) return SESSION_EXPIRED;
  if (error instanceof ApiError) return judgeRefusal(error, stage);
  // The second is how a request ends that has got no answer in time. The next photo may have more luck.
  if (isAbortError(error) || (error as { status?: unknown } | null)?.status === 0) return CLIENT_TIMEOUT;
  // The phone's `fetch` doesn't always fail with a type error, as the browser's does.
  if (error instanceof TypeError || isExpectedMobileConnectivityError(error)) return NO_NETWORK;
  return UNEXPLAINED[stage];
}

export const classifySubmissionFailure = (error: unknown, stage: Stage): ContributionFailure => ({
  ...judge(error, stage),
  stage,
});

/** Every further photo would fail in the same way. */
export const pausesBatch = ({ code }: ContributionFailure): boolean =>
  code === SESSION_EXPIRED.code || code === NO_NETWORK.code;
