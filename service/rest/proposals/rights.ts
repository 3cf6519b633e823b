import type { CatalogProposalEntityType, Proposal } from '@/domain/enums/proposals';
import type { CreationProposalStatus } from '@/domain/records/proposals';
import { hasRole, Role } from '@/domain/roles';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/** These belong to artists, and a moderator answers only for their own. */
const ownedByArtists = new Set<CatalogProposalEntityType>(['album', 'member', 'photocard']);

/**
 * Whether a collector's word on a record counts without a review. Whatever the answer, a record with a link that is
 * still pending waits for one.
 */
export function mayPublish(
  database: Database,
  userId: string,
  entityType: CatalogProposalEntityType,
  artistIds: readonly string[] = [],
): boolean {
  const role = database.get(query.selectFrom('user').select('role').where('id', '=', userId))?.role;
  if (hasRole(role, Role.Admin) || hasRole(role, Role.Maintainer)) return true;
  if (!hasRole(role, Role.Moderator)) return false;
  if (!ownedByArtists.has(entityType)) return true;

  const appointments = database.all(
    query.selectFrom('artistModerator').select('artistId').where('userId', '=', userId),
  );
  const own = new Set(appointments.map(({ artistId }) => artistId));
  return artistIds.length > 0 && artistIds.every((id) => own.has(id));
}

/** What a list tells of the reader's rights, when it is asked to. */
export function describeCreationRights(
  database: Database,
  userId: string,
  entityType: CatalogProposalEntityType,
  list: { includeCreationProposalStatus?: boolean; fromArtistIds?: string },
): { creationProposalStatus?: CreationProposalStatus } {
  if (!list.includeCreationProposalStatus) return {};
  const artistIds = list.fromArtistIds ? list.fromArtistIds.split(',') : [];
  const pending = query
    .selectFrom('artist')
    .select('id')
    .where('id', 'in', artistIds)
    .where('proposal', '!=', 'approved');
  const isDirect = mayPublish(database, userId, entityType, artistIds) && !database.get(pending);
  return { creationProposalStatus: isDirect ? 'approved' : 'proposed' };
}

/** What a collector may do with each artist: a published one is the staff's to change, any other its author's. */
export function readArtistActions(database: Database, userId: string) {
  const isStaff = mayPublish(database, userId, 'artist');
  return ({ proposal, createdById }: { proposal: Proposal; createdById: string | null }) => ({
    update: proposal === 'approved' ? isStaff : createdById === userId,
  });
}
