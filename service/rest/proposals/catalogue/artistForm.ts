/*
 * Checks and stores what is particular to artists, including their place in a tree of groups and
 * subunits. The tree lies in `artistParent`, one row for each pair, and can be edited from either
 * end: an artist's parents are replaced outright, while its subunits are compared with the stored
 * ones, because the author needs rights to those that change. Parents are written before subunits,
 * since whether the group can be published depends on its stored links. The search for circles
 * comes last and sees both.
 */
import type { z } from 'zod';
import type { updateArtistSchema } from '@/domain/schemas/artist';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { ServiceError } from '../../../http/ServiceError';
import { requireLinks } from '../links';
import { readRecords } from '../records';
import { readArtistActions } from '../rights';
import type { RecordForm, WrittenRecord } from './RecordForm';

const childrenOf = (parentId: string) =>
  query.selectFrom('artistParent').innerJoin('artist', 'id', 'childId').select('id').where('parentId', '=', parentId);

export const artistForm: RecordForm<'artist', z.output<typeof updateArtistSchema>> = {
  entityType: 'artist',
  blank: {
    aliases: [],
    countries: [],
    soloist: false,
    debutDate: null,
    disbandDate: null,
    labelId: null,
    parentIds: [],
    childIds: [],
  },

  check(database, { labelId, parentIds = [], childIds = [] }) {
    requireLinks(database, { artist: [...parentIds, ...childIds], label: labelId ? [labelId] : [] });
  },

  toColumns: ({ aliases, countries, soloist, debutDate, disbandDate, labelId }) => {
    return { aliases, countries, soloist, debutDate, disbandDate, labelId };
  },

  link(database, group, { parentIds, childIds }) {
    const { id } = group;
    if (parentIds) {
      // Removes the rows in which this artist is the child; its own subunits are not touched.
      database.run(query.deleteFrom('artistParent').where('childId', '=', id));
      for (const parentId of new Set(parentIds)) attach(database, parentId, id);
    }
    if (childIds) setSubunits(database, group, childIds);
    // The rows are written by now, so this refusal relies on the surrounding write being undone as
    // a whole. An artist X sent with M as both parent and subunit is caught here: M is above X,
    // and X above M.
    if (isOwnAncestor(database, id)) throw new ServiceError(422, 'An artist cannot be its own subunit');
  },
};

function attach(database: Database, parentId: string, childId: string): void {
  // A pair may be there already, as when `childIds` names an artist twice, and is then left as it
  // is.
  database.run(query.insertInto('artistParent').orIgnore().values({ parentId, childId }));
}

/** Attaching or detaching a subunit changes that artist. Rejected and withdrawn ones stay: no form shows them. */
function setSubunits(database: Database, group: WrittenRecord, childIds: readonly string[]): void {
  const { id: parentId, authorId } = group;
  // Rejected and withdrawn subunits are missing from `before`, so they can't end up in `removed`.
  const before = database.column(childrenOf(parentId).where('proposal', 'in', ['approved', 'proposed']));
  const added = childIds.filter((id) => !before.includes(id));
  const removed = before.filter((id) => !childIds.includes(id));

  const actionsOf = readArtistActions(database, authorId);
  // Subunits that stay attached are not checked, so a group can still be edited when it has some
  // that its author may not change.
  const foreign = readRecords(database, 'artist', [...added, ...removed]).find((artist) => !actionsOf(artist).update);
  if (foreign) throw new ServiceError(403, `You may not change "${foreign.name}"`, { field: 'childIds' });
  // If the group goes to review all the same, as a corrected one does, its subunits name it only once it is accepted.
  const addsApproved = readRecords(database, 'artist', added).some(({ proposal }) => proposal === 'approved');
  // Asked after the parents are stored: an unpublished parent makes this false, and so does an
  // edit of a group that is still in review.
  if (addsApproved && !group.canBePublished()) {
    throw new ServiceError(422, 'Approved subunits need a group that can be published', { field: 'childIds' });
  }

  database.run(query.deleteFrom('artistParent').where('parentId', '=', parentId).where('childId', 'in', removed));
  for (const childId of added) attach(database, parentId, childId);
}

/** Artists in a circle would wait for each other's review for ever. */
function isOwnAncestor(database: Database, id: string): boolean {
  const parents = query.selectFrom('artistParent').select('parentId');
  const ancestors = new Set(database.column(parents.where('childId', '=', id)));
  // A set's iteration takes in what is added on the way.
  for (const ancestor of ancestors) {
    // A set takes an id once, so the walk ends even when the parents form a circle.
    for (const parentId of database.column(parents.where('childId', '=', ancestor))) ancestors.add(parentId);
  }
  return ancestors.has(id);
}
