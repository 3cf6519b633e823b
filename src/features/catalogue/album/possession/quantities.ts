import type { AlbumPossessionSummary } from '@/domain/records/catalogue';

/** The key of the copies whose version isn't specified. Every other key is a version's id. */
export const UNKNOWN_VERSION = 'unknown';
export const MAX_COPIES = 999;

export const NO_COPIES: AlbumPossessionSummary = { totalQuantity: 0, unknownVersionQuantity: 0, versions: [] };

export function getQuantity(summary: AlbumPossessionSummary, versionKey: string): number {
  if (versionKey === UNKNOWN_VERSION) return summary.unknownVersionQuantity;
  return summary.versions.find(({ albumVersionId }) => albumVersionId === versionKey)?.quantity ?? 0;
}

/** The summary as the service will send it once it has stored this quantity. */
export function withQuantity(
  summary: AlbumPossessionSummary,
  versionKey: string,
  quantity: number,
): AlbumPossessionSummary {
  const isUnknown = versionKey === UNKNOWN_VERSION;
  const versions = summary.versions.filter(({ albumVersionId }) => albumVersionId !== versionKey);
  if (!isUnknown && quantity > 0) versions.push({ albumVersionId: versionKey, quantity });
  const unknownVersionQuantity = isUnknown ? quantity : summary.unknownVersionQuantity;
  const totalQuantity = versions.reduce((sum, version) => sum + version.quantity, unknownVersionQuantity);
  return { totalQuantity, unknownVersionQuantity, versions };
}
