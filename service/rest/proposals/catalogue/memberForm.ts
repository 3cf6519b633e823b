/*
 * Checks and stores what is particular to members: their own columns and their affiliations with
 * artists. Affiliations are replaced as a whole when they are sent. Whether the main artist is
 * among them is judged last, from the stored rows.
 */
import { sql } from 'kysely';
import type { z } from 'zod';
import type { updateMemberSchema } from '@/domain/schemas/member';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { ServiceError } from '../../../http/ServiceError';
import { readLinks, requireLinks } from '../links';
import type { RecordForm } from './RecordForm';

export const memberForm: RecordForm<'member', z.output<typeof updateMemberSchema>> = {
  entityType: 'member',
  blank: { aliases: [], mainArtistId: null, artists: [] },

  check(database, { mainArtistId, artists = [] }) {
    const artistIds = artists.map(({ artistId }) => artistId);
    // The main artist must pass the same check as the others, even when an edit sends it alone.
    requireLinks(database, { artist: mainArtistId ? [...artistIds, mainArtistId] : artistIds });
  },

  toColumns: ({ aliases, birthDate, mainArtistId }) => ({ aliases, birthDate, mainArtistId }),

  link(database, { id: memberId }, { artists }) {
    if (artists) database.run(query.deleteFrom('artistMember').where('memberId', '=', memberId));
    for (const affiliation of artists ?? []) {
      // Puts the member after the artist's others: 0 if there are none, 4 after ranks 0 to 3. The
      // member's old rows are gone by now, so an edit moves it from rank 1 of 0 to 2 to rank 3.
      const rank = query
        .selectFrom('artistMember')
        .select(sql<number>`coalesce(max(rank) + 1, 0)`.as('next'))
        .where('artistId', '=', affiliation.artistId);
      database.run(query.replaceInto('artistMember').values({ ...affiliation, memberId, rank }));
    }
    // Also runs when no artists were sent, since a new main artist alone may not fit the stored
    // ones.
    checkMainArtist(database, memberId);
  },
};

/** An edit may send either of the two alone, so only what is stored can tell whether they fit. */
function checkMainArtist(database: Database, memberId: string): void {
  const [mainArtistId] = database.column(query.selectFrom('member').select('mainArtistId').where('id', '=', memberId));
  // A member without a main artist passes.
  if (mainArtistId && !readLinks(database, 'member', memberId).artist?.includes(mainArtistId)) {
    throw new ServiceError(422, 'The main artist must be one of the artists', { field: 'mainArtistId' });
  }
}
