import type { Page } from '@playwright/test';

declare global {
  interface Window {
    seenTexts: string[];
  }
}

/** Notes every text that stands on screen, be it for a single frame. To be called before the first page is opened. */
export const watchTexts = (page: Page) =>
  page.addInitScript(() => {
    window.seenTexts = [];
    let lastText: string | undefined;
    const look = () => {
      const cover = document.getElementById('splash') ? '[splash] ' : '';
      const text = cover + (document.getElementById('root')?.innerText ?? '');
      if (text !== lastText) window.seenTexts.push(text);
      lastText = text;
      requestAnimationFrame(look);
    };
    look();
  });

/** What was on screen since the page was loaded, or since the last call. */
export const takeSeenTexts = (page: Page) => page.evaluate(() => window.seenTexts.splice(0).join('\n'));
