type PhotocardView = { photocardId: string | undefined; enabled: boolean };

/** Counts the card that a viewer shows towards the rating prompt. There is no prompt yet, so nothing is counted. */
export function useTrackPhotocardView(_view: PhotocardView): void {}
