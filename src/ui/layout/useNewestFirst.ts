import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** For a list that begins with its newest entries: at its top a new one shows at once, further down it moves nothing. */
export function useNewestFirst() {
  const [isAtTop, setIsAtTop] = useState(true);
  return {
    maintainVisibleContentPosition: !isAtTop,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setIsAtTop(nativeEvent.contentOffset.y <= 0),
  };
}
