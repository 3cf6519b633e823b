import { ApiError } from '@/core/api/ApiError';

const hasStatus = (statuses: number[]) => (error: unknown) =>
  error instanceof ApiError && statuses.includes(error.status);

export const isAnotherAttemptActive = hasStatus([409]);

/** It was left or completed on another device. */
export const isAttemptOver = hasStatus([404, 409, 410]);

/** Sending it again would change nothing. */
export const isCompletionRefused = hasStatus([400, 404, 409, 410, 422]);

const isScopeTooSmall = hasStatus([422]);

export const getGameStartErrorKey = (error: unknown) =>
  isScopeTooSmall(error) ? 'games.errors.insufficientContent' : 'games.errors.startFailed';
