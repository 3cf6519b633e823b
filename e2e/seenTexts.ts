import type { Page } from '@playwright/test';

declare global {
  interface Window {
    seenTexts: string[];
    noteText: () => void;
  }
}

/** Notes every text that stands on screen, be it for a single frame. To be called before the first page is opened. */
export const watchTexts = (page: Page) =>
  page.addInitScript(() => {
    window.seenTexts = [];
    let lastText: string | undefined;
    window.noteText = () => {
      const cover = document.getElementById('splash') ? '[splash] ' : '';
      const text = cover + (document.getElementById('root')?.innerText ?? '');
      if (text !== lastText) window.seenTexts.push(text);
      lastText = text;
    };
    const look = () => {
      window.noteText();
      requestAnimationFrame(look);
    };
    look();
  });

/** What was on screen since the page was loaded, or since the last call: one text for each change. */
export const takeSeenFrames = (page: Page) =>
  page.evaluate(() => {
    // A test finds a change before its frame is drawn. Left to that frame, it would count as coming after this call.
    window.noteText();
    return window.seenTexts.splice(0);
  });

export const takeSeenTexts = async (page: Page) => (await takeSeenFrames(page)).join('\n');
