const MINIMUM_DURATION_MS = 450;

/** Runs `action` and, when it was quick, waits on, so that a spinner never flickers. A failure passes on at once. */
export async function runRefreshWithMinimumDuration(action: () => Promise<void>): Promise<void> {
  const startedAt = Date.now();
  await action();
  const elapsed = Math.max(0, Date.now() - startedAt);
  if (elapsed < MINIMUM_DURATION_MS) {
    await new Promise((resolve) => setTimeout(resolve, MINIMUM_DURATION_MS - elapsed));
  }
}
