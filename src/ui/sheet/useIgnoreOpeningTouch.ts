/** On the phone a touch stays with the view that it began on. */
export function useIgnoreOpeningTouch(_open: boolean): void {}
