// Accents, skin tones, flags of regions and the like change the character before them.
const modifiers = '[\\u0300-\\u036F\\u20E3\\uFE0E\\uFE0F\\u{1F3FB}-\\u{1F3FF}\\u{E0020}-\\u{E007F}]*';
const joiner = '\\u200D';
const flagLetters = '[\\u{1F1E6}-\\u{1F1FF}]{2}';

const firstCharacter = new RegExp(`^(?:${flagLetters}|.${modifiers}(?:${joiner}.${modifiers})*)`, 'su');

/** The first character as a reader sees it, in upper case: an emoji stays whole. Hermes has no `Intl.Segmenter`. */
export function getInitial(name: string): string {
  return firstCharacter.exec(name)?.[0].toUpperCase() ?? '';
}
