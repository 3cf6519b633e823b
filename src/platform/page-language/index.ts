/** Only pages declare their language; the phone reads the app in the voice of its own settings. */
export function setPageLanguage(_language: string): void {}
