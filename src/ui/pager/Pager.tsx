/*
 * Lays the pages out in a horizontal scroller and leaves the choice of page to `useActivePage`.
 * That hook moves the strip through the callback given here, while the scroller reports grabs,
 * rests and new content sizes back to it.
 */
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import type { PagerProps } from './types';
import { useActivePage } from './useActivePage';

/** Pages side by side, one in view. */
export function Pager<Item>(props: PagerProps<Item>) {
  const { items, getKey, renderPage, width, onPastEnd, enabled = true, label, hint } = props;
  const strip = useRef<ScrollViewInstance>(null);
  const { index, showActive, handleRest, handleGrab } = useActivePage(props, (x, animated) =>
    strip.current?.scrollTo({ x, animated }),
  );
  // Kept from the first drawing, as later moves go through `scrollTo`. Index 2 at width 280 starts
  // at 560; an unknown key gives -1, which is raised to 0.
  const [firstOffset] = useState({ x: Math.max(index, 0) * width, y: 0 });

  return (
    <ScrollView
      ref={strip}
      horizontal
      pagingEnabled
      directionalLockEnabled
      scrollEnabled={enabled}
      aria-label={label}
      accessibilityHint={hint}
      contentOffset={firstOffset}
      keyboardShouldPersistTaps="handled"
      decelerationRate="fast"
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      // A jump beyond the old content's end is cut short until the new pages are laid out.
      onContentSizeChange={showActive}
      onScrollBeginDrag={handleGrab}
      onScrollEndDrag={({ nativeEvent }) => {
        // Without bouncing, a drag outwards from an end page leaves the offset where it was. A
        // single page is both first and last.
        const hasStayed = Math.abs(nativeEvent.contentOffset.x - index * width) < 1;
        if (hasStayed && (index === 0 || index === items.length - 1)) onPastEnd?.();
      }}
      onMomentumScrollEnd={({ nativeEvent }) => handleRest(nativeEvent.contentOffset.x)}
    >
      {items.map((item, position) => (
        <View key={getKey(item)} aria-hidden={position !== index} style={{ width }}>
          {renderPage(item, position)}
        </View>
      ))}
    </ScrollView>
  );
}
