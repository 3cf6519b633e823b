import { type CollectionSyncFilters, normalizeCollectionSyncFilters } from '@/domain/collection/filters';
import { query } from '../../database/query';
import { cardsOfAlbums, cardsOfArtists, cardsOfMembers } from '../photocards/cardsOf';

/** The rows of a collection that pass the filters, also those of removed statuses, whose quantity is 0. */
export function selectCollectionRows(userId: string, filters: CollectionSyncFilters) {
  const { status, albumIds, artistIds, memberIds } = normalizeCollectionSyncFilters(filters);
  let rows = query.selectFrom('userPhotocard').where('userId', '=', userId);
  if (status) rows = rows.where('status', '=', status);
  if (albumIds.length > 0) rows = rows.where('userPhotocard.photocardId', 'in', cardsOfAlbums(albumIds));
  if (artistIds.length > 0) rows = rows.where('userPhotocard.photocardId', 'in', cardsOfArtists(artistIds));
  if (memberIds.length > 0) rows = rows.where('userPhotocard.photocardId', 'in', cardsOfMembers(memberIds));
  return rows;
}

/** What a collector holds now: one row for each card and status. */
export const selectHoldings = (userId: string, filters: CollectionSyncFilters = {}) =>
  selectCollectionRows(userId, filters).where('quantity', '>', 0);
