import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type Place = { list: string; offset: number };

/** A `useState({ list: '', offset: 0 })` of whoever outlasts the list. */
export type KeptPlace = [kept: Place, keep: (place: Place) => void];

/**
 * The properties with which a list that is drawn anew begins where it was left. `list` names what it lists, and comes back
 * as its key: under a new name it begins at its top. While the name is left out, it still lists the last.
 */
export function useKeptPlace([kept, keep]: KeptPlace, list?: string) {
  const [start, setStart] = useState(kept);
  if (list !== undefined && list !== start.list) setStart({ list, offset: 0 });

  const offset = useRef(0);
  useEffect(() => {
    offset.current = start.offset;
    return () => keep({ list: start.list, offset: offset.current });
  }, [keep, start]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
  };
  return { list: start.list, initialScrollOffset: start.offset, onScroll };
}
