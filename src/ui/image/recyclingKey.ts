/** Anything that an image view accepts as its source: an address, a record of one, or a list of these. */
type AppImageSource = string | number | { uri?: string } | readonly AppImageSource[] | null | undefined;

function findUrl(source: AppImageSource): string | undefined {
  if (typeof source === 'string') return source || undefined;
  if (typeof source !== 'object' || source === null) return undefined;
  if ('uri' in source) return source.uri || undefined;
  if (!Array.isArray(source)) return undefined;
  for (const entry of source as readonly AppImageSource[]) {
    const url = findUrl(entry);
    if (url) return url;
  }
  return undefined;
}

/** What tells a reused image view of a list that it now shows another picture. */
export function resolveAppImageRecyclingKey({ uri, source }: { uri?: string | null; source?: AppImageSource }) {
  return findUrl(source) ?? (uri || undefined);
}
