/** The picture's address with its version, so that a new picture isn't served from the image cache. */
export function buildVersionedAvatarUrl(url: string | null | undefined, version?: string | number | null) {
  if (!url || !version) return url || undefined;
  return `${url}${url.includes('?') ? '&' : '?'}v=${encodeURIComponent(version)}`;
}
