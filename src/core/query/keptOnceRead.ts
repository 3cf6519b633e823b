import type { Query } from '@tanstack/react-query';

// A list that lacks only a further page counts as read: reading it again would move its rows under the finger.
const isUnread = ({ state }: Pick<Query, 'state'>) =>
  state.data === undefined || (state.status === 'error' && !state.fetchMeta?.fetchMore);

/**
 * For a long list that one browses, and for what a form waits for: once read, it stays as it is while its screen is open.
 * What couldn't be read is asked for again like everything else, also when an older answer is at hand.
 */
export const keptOnceRead = { refetchOnWindowFocus: isUnread, refetchOnReconnect: isUnread };
