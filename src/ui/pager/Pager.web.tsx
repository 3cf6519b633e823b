import { type CSSProperties, useRef } from 'react';
import type { PagerProps } from './types';
import { useActivePage } from './useActivePage';
import { useArrowKeys } from './useArrowKeys.web';
import { useSwipes } from './useSwipes.web';

/** The browser's own snapping scroller, which serves fingers and touchpads; mouse and arrow keys are added. */
export function Pager<Item>(props: PagerProps<Item>) {
  const { items, getKey, renderPage, width, onSettle, onPastEnd, enabled = true, label } = props;
  const strip = useRef<HTMLDivElement>(null);
  const { index, showActive, handleRest, handleGrab } = useActivePage(props, (left, animated) =>
    strip.current?.scrollTo({ left, behavior: animated ? 'smooth' : 'instant' }),
  );

  // Keys change the page at once, so that none of several quick presses is lost.
  useArrowKeys(strip, enabled, (step) => {
    const item = items[index + step];
    if (item === undefined) onPastEnd?.();
    else onSettle(item, index + step);
  });

  const { isDragging, restoreSnapping, handlers } = useSwipes(width, (step) => {
    if (items[index + step] === undefined) onPastEnd?.();
  });

  return (
    <div
      ref={strip}
      role="group"
      tabIndex={0}
      aria-label={label}
      style={{ ...stripStyle, ...(!enabled && stillStyle), width }}
      {...(enabled && handlers)}
      onPointerDownCapture={handleGrab}
      onWheel={handleGrab}
      // The browser may still nudge a hidden overflow by some pixels.
      onScroll={enabled ? undefined : showActive}
      onScrollEnd={({ target, currentTarget }) => {
        if (!enabled || target !== currentTarget || isDragging()) return;
        restoreSnapping(currentTarget);
        handleRest(currentTarget.scrollLeft);
      }}
    >
      {items.map((item, position) => (
        // Focus must not wander to a page out of view: the browser would scroll there.
        <div
          key={getKey(item)}
          inert={position !== index}
          aria-hidden={position !== index}
          style={{ ...pageStyle, width }}
        >
          {renderPage(item, position)}
        </div>
      ))}
    </div>
  );
}

const stripStyle = {
  display: 'flex',
  flex: 1,
  minHeight: 0,
  overflowX: 'auto',
  overflowY: 'hidden',
  scrollSnapType: 'x mandatory',
  scrollbarWidth: 'none',
  // A swipe past the first page isn't the browser's Back.
  overscrollBehaviorX: 'contain',
  userSelect: 'none',
  outlineOffset: -2,
} satisfies CSSProperties;

// Hiding the overflow isn't enough: the browser's arrow keys still move a scroller that snaps.
const stillStyle: CSSProperties = { overflowX: 'hidden', scrollSnapType: 'none' };

const pageStyle: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flexShrink: 0,
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
};
