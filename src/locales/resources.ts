import { texts as en } from './en';

/** The texts that are there from the first frame on. The other languages come through `loadLanguage`. */
export const resources = { en };
