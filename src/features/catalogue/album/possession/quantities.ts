import type { AlbumDetail, AlbumPossessionSummary } from '@/domain/records/catalogue';

/** The key of the copies whose version isn't specified. Every other key is a version's id. */
export const UNKNOWN_VERSION = 'unknown';
export const MAX_COPIES = 999;

export type QuantitiesByVersion = Record<string, number>;

export function getQuantity(summary: AlbumPossessionSummary | undefined, versionKey: string): number {
  if (versionKey === UNKNOWN_VERSION) return summary?.unknownVersionQuantity ?? 0;
  return summary?.versions.find(({ albumVersionId }) => albumVersionId === versionKey)?.quantity ?? 0;
}

/** A number for every version that the album has, and for the unspecified one; `overrides` win. */
export function getAlbumPossessionQuantities(
  { versions, possessionSummary }: Pick<AlbumDetail, 'versions' | 'possessionSummary'>,
  overrides: QuantitiesByVersion,
): QuantitiesByVersion {
  const keys = [UNKNOWN_VERSION, ...versions.map(({ id }) => id)];
  return Object.fromEntries(keys.map((key) => [key, overrides[key] ?? getQuantity(possessionSummary, key)]));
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
