import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Not by the entry that has just become the newest: the list would follow it to the top. */
const IN_PLACE = { data: true, shouldRestorePosition: (_item: unknown, index: number) => index > 0 };

/** For a list that begins with its newest entries: at its top a new one shows at once, further down it moves nothing. */
export function useNewestFirst() {
  const [isAtTop, setIsAtTop] = useState(true);
  return {
    maintainVisibleContentPosition: !isAtTop && IN_PLACE,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setIsAtTop(nativeEvent.contentOffset.y <= 0),
  };
}
