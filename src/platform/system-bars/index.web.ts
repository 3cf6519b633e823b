import type { StatusBarStyle } from './types';

/** A browser has no status bar of ours, but draws scroll bars and form controls to suit. */
export function setStatusBarStyle(style: StatusBarStyle): void {
  document.documentElement.style.colorScheme = style === 'light' ? 'dark' : 'light';
}

/** The page's background, the ground beside it and, where the browser has one, the colour of its own bar. */
export async function setSystemBackground(color: string): Promise<void> {
  document.body.style.backgroundColor = color;
  document.documentElement.style.setProperty('--paper', color);
  let themeColor = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
  if (!themeColor) {
    themeColor = document.createElement('meta');
    themeColor.name = 'theme-color';
    document.head.append(themeColor);
  }
  themeColor.content = color;
}
