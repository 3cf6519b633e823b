const isMissing = ({ state }: { state: { data: unknown } }) => state.data === undefined;

/**
 * For a long list that one browses, and for what a form waits for: once read, it stays as it is while its screen is open.
 * What couldn't be read is asked for again like everything else.
 */
export const keptOnceRead = { refetchOnWindowFocus: isMissing, refetchOnReconnect: isMissing };
