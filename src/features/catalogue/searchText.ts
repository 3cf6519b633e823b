/** Shorter texts are not searched for. */
export const MIN_SEARCH_LENGTH = 2;

/** The service refuses a longer text. */
const MAX_SEARCH_LENGTH = 100;

/** As much of a typed or pasted text as the service takes, without half an emoji at its end. */
export const limitSearchText = (text: string) => text.slice(0, MAX_SEARCH_LENGTH).replace(/[\uD800-\uDBFF]$/, '');
