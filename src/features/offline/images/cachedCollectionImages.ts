import { type OfflineDatabase, openOfflineDatabase } from '@/core/database/offlineDatabase';
import type { Photocard } from '@/domain/records/photocards';
import type { ImageVariants } from '@/domain/records/pictures';
import { files } from '@/platform/files';
import { createQueuedReader } from '../storage/queuedReader';
import { OF_SCOPE, OFFLINE_HD_IMAGE_SCOPE, scopeParams } from '../storage/scopes';
import { getSourceUrl, type OfflineImageVariant, parseCacheKey, toCacheKey } from './imageRequests';

/** A picture of a card that lies on the device. */
type CachedCollectionImage = {
  /** The photocard's id. */
  entityId: string;
  variant: string;
  /** Where it was downloaded from: it counts only while the card still names this address. */
  sourceUrl: string;
  absolutePath: string;
};

type OverlayOptions = {
  /** Without a connection, a small picture stands in for a large one that is missing. */
  isOffline?: boolean;
};

/** The thumbnails of these cards. */
export async function readCollectionCachedImages(
  database: OfflineDatabase,
  photocardIds: readonly string[],
): Promise<CachedCollectionImage[]> {
  if (photocardIds.length === 0) return [];
  // By key, since no index leads from a card to its rows.
  const keys = photocardIds.flatMap((id) => [toCacheKey(id, 'grid'), toCacheKey(id, 'verso')]);
  return createQueuedReader(database).getAllAsync(
    `SELECT entity_id AS entityId, variant, source_url AS sourceUrl, absolute_path AS absolutePath
     FROM offline_images WHERE cache_key IN (SELECT value FROM json_each($keys))`,
    { $keys: JSON.stringify(keys) },
  );
}

/** The pictures of one card, the user's large ones among them: those show as soon as their file is there. */
export async function readCollectionDetailCachedImages(
  database: OfflineDatabase,
  photocardId: string,
  userId: string,
  fileExists = async (path: string) => (await files.getSize(path)) !== null,
): Promise<CachedCollectionImage[]> {
  const images = await readCollectionCachedImages(database, [photocardId]);
  const hdRows = await createQueuedReader(database).getAllAsync<Record<'key' | 'sourceUrl' | 'absolutePath', string>>(
    `SELECT cache_key AS key, source_url AS sourceUrl, absolute_path AS absolutePath
     FROM offline_sync_checkpoint_images WHERE ${OF_SCOPE} AND cache_key IN ($front, $back)`,
    {
      ...scopeParams({ scope: OFFLINE_HD_IMAGE_SCOPE, userId }),
      $front: toCacheKey(photocardId, 'grid-hd'),
      $back: toCacheKey(photocardId, 'verso-hd'),
    },
  );
  for (const { key, ...file } of hdRows) {
    if (await fileExists(file.absolutePath)) images.push({ ...parseCacheKey(key), ...file });
  }
  return images;
}

export function groupCollectionCachedImages(images: readonly CachedCollectionImage[]) {
  const groups = new Map<string, CachedCollectionImage[]>();
  for (const image of images) groups.set(image.entityId, [...(groups.get(image.entityId) ?? []), image]);
  return groups;
}

/** The card with its pictures on the device in place of the service's; the same card when there are none. */
export function overlayLocalImageUrls(
  photocard: Photocard,
  images: readonly CachedCollectionImage[],
  { isOffline = false }: OverlayOptions = {},
): Photocard {
  const findUrl = (variant: OfflineImageVariant) => {
    const sourceUrl = getSourceUrl(photocard, variant);
    const found = images.findLast(
      (image) => image.entityId === photocard.id && image.variant === variant && image.sourceUrl === sourceUrl,
    );
    return found && normalizeLocalUrl(found.absolutePath);
  };
  const overlayLocalImageVariants = (side: 'grid' | 'verso', variants: ImageVariants | null | undefined) => {
    const small = findUrl(side);
    const large = findUrl(`${side}-hd`) ?? (isOffline ? small : undefined);
    if (!small && !large) return undefined;
    const local = { thumbnail: small ?? variants?.thumbnail, medium: small ?? large, large: large ?? variants?.large };
    return { large, variants: { ...variants, ...local } };
  };

  const front = overlayLocalImageVariants('grid', photocard.imageVariants);
  const back = overlayLocalImageVariants('verso', photocard.imageVersoVariants);
  if (!front && !back) return photocard;
  return {
    ...photocard,
    ...(front && { image: front.large ?? photocard.image, imageVariants: front.variants }),
    ...(back && { imageVerso: back.large ?? photocard.imageVerso, imageVersoVariants: back.variants }),
  };
}

const normalizeLocalUrl = (path: string) => (path.startsWith('/') ? `file://${path}` : path);

/** The entries in their order, each card with its pictures on the device. An entry without any stays the same. */
export async function withCachedCollectionImages<Entry extends { photocard: Photocard }>(
  entries: Entry[],
  readImages = async (photocardIds: string[]) => readCollectionCachedImages(await openOfflineDatabase(), photocardIds),
  options: OverlayOptions = {},
): Promise<Entry[]> {
  if (entries.length === 0) return [];
  const images = groupCollectionCachedImages(await readImages(entries.map(({ photocard }) => photocard.id)));
  return entries.map((entry) => {
    const photocard = overlayLocalImageUrls(entry.photocard, images.get(entry.photocard.id) ?? [], options);
    return photocard === entry.photocard ? entry : { ...entry, photocard };
  });
}
