/** Tells the browser which language the page is in: screen readers choose their voice by it, and lines break rightly. */
export function setPageLanguage(language: string): void {
  document.documentElement.lang = language;
}
