const axes = {
  x: { overflow: 'overflowX', content: 'scrollWidth', window: 'clientWidth' },
  y: { overflow: 'overflowY', content: 'scrollHeight', window: 'clientHeight' },
} as const;

/** The element itself, or the nearest around it, that has something to scroll along this axis. */
export function findScroller(element: Element | null, axis: keyof typeof axes): Element | null {
  if (!element) return null;
  const { overflow, content, window } = axes[axis];
  const canScroll = element[content] > element[window] && /auto|scroll/.test(getComputedStyle(element)[overflow]);
  return canScroll ? element : findScroller(element.parentElement, axis);
}

/** The row around an element that scrolls sideways at will. A pager, whose pages snap, looks after itself. */
export function findFreeRow(element: Element): Element | null {
  const row = findScroller(element.parentElement, 'x');
  return row && getComputedStyle(row).scrollSnapType === 'none' ? row : null;
}
