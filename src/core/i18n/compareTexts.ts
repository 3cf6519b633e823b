const collator = new Intl.Collator();

/** Orders names as the device's language does. Ids and keys need only a plain `sort()`. */
export const compareTexts: (a: string, b: string) => number = collator.compare;
