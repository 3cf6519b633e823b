import { hasStatus } from '@/core/api/ApiError';

export const isAnotherAttemptActive = (error: unknown) => hasStatus(error, 409);

/** It was left or completed on another device. */
export const isAttemptOver = (error: unknown) => hasStatus(error, 404, 409, 410);

/** Sending it again would change nothing. */
export const isCompletionRefused = (error: unknown) => hasStatus(error, 400, 404, 409, 410, 422);

export const getAnswerErrorKey = (error: unknown) =>
  isAttemptOver(error) ? 'games.errors.attemptOver' : 'errors.default';

export const getGameStartErrorKey = (error: unknown) =>
  hasStatus(error, 422) ? 'games.errors.insufficientContent' : 'games.errors.startFailed';
