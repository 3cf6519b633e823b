import { useEffect, useState } from 'react';
import type { BannerMode } from './bannerModel';

const SHOW_DELAY_MS = 3000;
const MINIMUM_VISIBLE_MS = 1000;

/** Keeps the banner from flickering: a short run never shows it, and once it shows there is time to read it. */
export function useBannerVisibility(mode: BannerMode): boolean {
  const [shownAt, setShownAt] = useState<number>();

  useEffect(() => {
    const isShown = shownAt !== undefined;
    if (isShown === (mode !== 'hidden')) return;
    const timer = isShown
      ? setTimeout(() => setShownAt(undefined), Math.max(0, shownAt + MINIMUM_VISIBLE_MS - Date.now()))
      : setTimeout(() => setShownAt(Date.now()), mode === 'delayed' ? SHOW_DELAY_MS : 0);
    return () => clearTimeout(timer);
  }, [mode, shownAt]);

  return mode === 'immediate' || shownAt !== undefined;
}
