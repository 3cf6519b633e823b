import type { DatabaseSync } from 'node:sqlite';
import { addAlbums } from './addAlbums';
import { addCards } from './addCards';
import { addCollections } from './addCollections';
import { addCollectors } from './addCollectors';
import { addCommunity } from './addCommunity';
import { addGroups } from './addGroups';
import { Tables } from './Tables';

/** Fills an empty database with the invented groups, cards and collectors that a new service starts with. */
export async function fillSampleData(database: DatabaseSync): Promise<void> {
  // One transaction, in which rows may name others that only follow them.
  database.exec('begin; pragma defer_foreign_keys = on');
  const now = new Date();
  await addCollectors(database, now);

  const catalogue = new Tables();
  const createdAt = '2024-01-08T09:00:00.000Z';
  const groups = addGroups(catalogue, createdAt);
  const albums = addAlbums(catalogue, groups, createdAt, now);
  const cards = addCards(catalogue, albums, createdAt, now);
  catalogue.insertInto(database);

  addCollections(database, cards, now);
  addCommunity(database, cards, now);
  database.exec('commit');
}
