type Query = { refetch: () => Promise<{ isError: boolean }> };
type Mutation = { reset: () => void };

/** What "Refresh" does below a failed change: the failure goes only once the saved state has been read again. */
export async function refreshAfterFailure(queries: Query[], mutations: Mutation[]): Promise<void> {
  const results = await Promise.all(queries.map((query) => query.refetch()));
  if (results.some(({ isError }) => isError)) return;
  for (const mutation of mutations) mutation.reset();
}
