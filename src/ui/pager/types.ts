import type { ReactNode } from 'react';

export interface PagerProps<Item> {
  /** All of them are drawn: give a window of a long list. */
  items: readonly Item[];
  getKey: (item: Item) => string;
  renderPage: (item: Item, index: number) => ReactNode;
  /** Of one page. */
  width: number;
  /** The page in view. It stays in view whatever is added or dropped around it; another key brings that page. */
  activeKey: string;
  /** A page that the owner or an arrow key chooses slides in instead of being there at once, unless motion is reduced. */
  glide?: boolean;
  /** The user has come to rest on another page. The owner answers with a new `activeKey`. */
  onSettle: (item: Item, index: number) => void;
  /** The user tried to go on from the first or the last page. */
  onPastEnd?: () => void;
  /** False while another screen lies over the pager, or a page is being edited by dragging. Sheets need no such care. */
  enabled?: boolean;
  label: string;
  /** For the phone's screen reader. */
  hint?: string;
}
