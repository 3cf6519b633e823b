/*
 * Works out which catalogue records a proposed record depends on, and whether those may be named
 * or still hold it up. toLinks takes the links from a card's payload and readLinks from the stored
 * tables, both as lists of ids by kind. requireLinks refuses links to records that can't be used,
 * while findBlocks lists the linked ones that still lack approval. Both look the records up
 * through readRecords, one kind at a time.
 */
import type { CatalogProposalEntityType } from '@/domain/enums/proposals';
import type { PhotocardChangePayload, UserProposalDependencyBlock } from '@/domain/records/proposals';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { readCardLinks } from './photocards/cardLinks';
import { readRecords } from './records';

/**
 * The order decides which kind requireLinks complains about first, and how findBlocks sorts its
 * result.
 */
const linkedTypes = ['artist', 'member', 'album', 'label', 'pob'] as const;

/** The ids of the records that a record depends on, by their kind. */
type Links = Partial<Record<(typeof linkedTypes)[number], readonly string[]>>;

/**
 * A payload's versionIds are dropped here, as versions aren't proposed records of their own;
 * checkCardValues tests them against the card's albums instead.
 */
export const toLinks = ({ artistIds, memberIds, albumIds, pobIds }: PhotocardChangePayload): Links => ({
  artist: artistIds,
  member: memberIds,
  album: albumIds,
  pob: pobIds,
});

export function readLinks(database: Database, entityType: CatalogProposalEntityType, id: string): Links {
  switch (entityType) {
    case 'photocard':
      return toLinks(readCardLinks(database, id));
    case 'album':
      return { artist: database.column(query.selectFrom('albumArtist').select('artistId').where('albumId', '=', id)) };
    case 'member':
      return {
        artist: database.column(query.selectFrom('artistMember').select('artistId').where('memberId', '=', id)),
      };
    // An artist hangs on its parent artists as well as on its label. The label column may be null,
    // which would otherwise count as an id that can't be found.
    case 'artist': {
      const labelIds = database.column(query.selectFrom('artist').select('labelId').where('id', '=', id));
      return {
        artist: database.column(query.selectFrom('artistParent').select('parentId').where('childId', '=', id)),
        label: labelIds.filter((labelId) => labelId !== null),
      };
    }
    case 'label':
    case 'pob':
      return {};
  }
}

/** Refuses links to records that are unknown, rejected or withdrawn. Pending ones may be named. */
export function requireLinks(database: Database, links: Links): void {
  for (const entityType of linkedTypes) {
    const ids = links[entityType] ?? [];
    const records = readRecords(database, entityType, ids);
    // Ids are compared as a set, so a repeated id isn't taken for a missing one: for [a, a, b]
    // with b rejected, one usable record stands against two distinct ids, and the links are
    // refused.
    const usable = records.filter(({ proposal }) => proposal === 'approved' || proposal === 'proposed');
    if (usable.length < new Set(ids).size) {
      throw new ServiceError(422, `A chosen ${entityType} is not in the catalogue`, { code: 'UNKNOWN_LINK' });
    }
  }
}

/** The linked records that aren't published. */
export const findBlocks = (database: Database, links: Links): UserProposalDependencyBlock[] =>
  linkedTypes
    .flatMap((entityType) => readRecords(database, entityType, links[entityType] ?? []))
    .filter(({ proposal }) => proposal !== 'approved')
    .map(({ name = '', proposal }) => ({ name, proposal }));
