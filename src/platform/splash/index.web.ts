import { SPLASH_FADE_MS } from './types';

/** The page itself brings the cover (`#splash` in `public/index.html`), so there is nothing to hold. */
export const holdSplash = async (): Promise<void> => {};

/** Fades the cover out. Harmless when it has gone already. */
export async function releaseSplash(): Promise<void> {
  const cover = document.getElementById('splash');
  if (!cover) return;
  cover.removeAttribute('id');
  cover.style.pointerEvents = 'none';
  const isMotionReduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
  if (!isMotionReduced) await cover.animate({ opacity: [1, 0] }, SPLASH_FADE_MS).finished;
  cover.remove();
}
