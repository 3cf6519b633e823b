/** Percent-encodes any text. Half of a surrogate pair, which `encodeURIComponent` throws on, becomes "�". */
export function encodeUriText(text: string): string {
  return encodeURIComponent(text.replace(/[\uD800-\uDFFF]/gu, '\uFFFD'));
}

/**
 * One segment of a path. Ids come from links and push messages, so any text must stay within its place:
 * "", "." and ".." would vanish from the path or climb up it, and become ids that no record has instead.
 */
export function encodePathSegment(id: string): string {
  return /^\.{0,2}$/.test(id) ? `-${id}` : encodeUriText(id);
}
