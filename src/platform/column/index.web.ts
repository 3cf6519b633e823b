/** The page's body is the app's column: see `public/index.html`. */
export const MAX_SCREEN_WIDTH = Number.parseFloat(getComputedStyle(document.body).maxWidth);

/** Fixed, so that the views around it don't cut it off; it still comes and goes with its screen. */
export const fullWindowStyle = {
  position: 'fixed',
  top: 0,
  bottom: 0,
  left: 'var(--window-edge)',
  right: 'var(--window-edge)',
};
