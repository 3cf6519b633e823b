import { isAbortError } from '@/core/api/cancellation';
import { withAbortTimeout } from '@/core/api/withAbortTimeout';
import { getSignedInUserId } from '@/core/session/authStore';

const FIRST_WAIT_MS = 4000;
const LONGEST_WAIT_MS = 32_000;

/** The first wait where no clock runs: on a slow line, sending again would only make it longer. */
export const UNHURRIED_WAIT_MS = 8000;

/**
 * For requests on which a game depends, and which the service takes once however often they arrive. A connection can die
 * without a word while the clock runs: what isn't answered is sent again, each time with more patience.
 */
export async function repeatUnanswered<Result>(
  send: (signal: AbortSignal) => Promise<Result>,
  signal?: AbortSignal,
  waitMs = FIRST_WAIT_MS,
  userId = getSignedInUserId(),
): Promise<Result> {
  try {
    return await withAbortTimeout(waitMs, send, signal);
  } catch (error) {
    if (!isAbortError(error) || signal?.aborted || waitMs >= LONGEST_WAIT_MS) throw error;
    // Somebody else's session would carry it now.
    if (userId !== getSignedInUserId()) throw error;
    return repeatUnanswered(send, signal, 2 * waitMs, userId);
  }
}
