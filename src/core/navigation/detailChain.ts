/** The paths of the catalogue pages walked in a row, oldest first. It mirrors the top of the router's stack. */
export type DetailChain = readonly string[];

/** From here on a further catalogue page takes the place of the current one, so that the stack stays bounded. */
export const DETAIL_CHAIN_LIMIT = 5;

const detailPage = /^\/(?:(?:artists|albums|members|labels|photocards)\/[^/]+|profiles\/[^/]+(?:\/index)?)$/;

export function isDetailPage(path: string): boolean {
  return detailPage.test(path);
}

/** The chain after setting out for a page. A replacement overwrites the last path, as it does in the stack. */
export function leaveForPage(chain: DetailChain, path: string, method: 'push' | 'replace'): DetailChain {
  if (!isDetailPage(path)) return chain;
  return [...(method === 'replace' ? chain.slice(0, -1) : chain), path];
}

/** The chain after arriving on a page, by whatever way. */
export function arriveOnPage(chain: DetailChain, path: string): DetailChain {
  if (!isDetailPage(path)) return [];
  const top = chain.at(-1);
  if (top === path) return chain;
  // Back on the page below. After a replacement the same page may lie there twice, and the step between is unseen.
  const below = chain.slice(0, chain.findLastIndex((page) => page !== top) + 1);
  return below.at(-1) === path ? below : [...chain, path];
}
