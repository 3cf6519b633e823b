import { findFreeRow } from './findScroller.web';

function reveal({ target }: FocusEvent) {
  const tile = target as Element;
  if (tile.matches(':focus-visible') && findFreeRow(tile)) tile.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}

/** The browser is content with a sliver of a focused tile, and a virtualised row then never draws the next one. */
export function revealFocusedTile(signal: AbortSignal): void {
  document.addEventListener('focusin', reveal, { signal });
}
