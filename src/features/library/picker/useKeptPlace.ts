import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** A `useState(0)` of whoever outlasts the list. */
export type KeptPlace = [offset: number, keep: (offset: number) => void];

/** The properties with which a list that is drawn anew begins where it was left. */
export function useKeptPlace([initialScrollOffset, keep]: KeptPlace) {
  const offset = useRef(initialScrollOffset);
  useEffect(() => () => keep(offset.current), [keep]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
  };
  return { initialScrollOffset, onScroll };
}
