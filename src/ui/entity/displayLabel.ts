const WRITTEN_IN_CAPITALS = new Set(['md', 'ost', 'dvd']);

/**
 * Turns a service code into words to show: "deluxe_ost-edition" becomes "Deluxe OST-Edition".
 * Made for codes that the translations do not know.
 */
export function formatDisplayLabel(code: string): string {
  return code.replaceAll('_', ' ').split('-').map(formatWords).join('-');
}

function formatWords(text: string): string {
  return text.split(/\s+/).filter(Boolean).map(formatDisplayWord).join(' ');
}

function formatDisplayWord(word: string): string {
  const lowerCase = word.toLowerCase();
  if (WRITTEN_IN_CAPITALS.has(lowerCase)) return word.toUpperCase();

  const [first = '', ...rest] = lowerCase;
  return first.toUpperCase() + rest.join('');
}
