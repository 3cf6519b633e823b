import { sql } from 'kysely';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { DAY } from '../../days';
import { selectHoldings } from '../collection/holdings';
import { readPlayedDays, selectCompletedAttempts } from '../games/results';
import { longestStreak } from '../games/streaks';
import type { BadgeCode } from './badges';

export type Progress = Partial<Record<BadgeCode, number>>;

const TIME_TRAVEL_BEFORE = '2018-01-01';

const count = query.fn.countAll<number>().as('count');

function measureCollection(database: Database, userId: string): Progress {
  const owned = selectHoldings(userId, { status: 'have' });
  const byArtist = database.all(
    owned
      .innerJoin('photocardArtist', 'photocardArtist.photocardId', 'userPhotocard.photocardId')
      .select(['artistId', count])
      .groupBy('artistId'),
  );
  const favourite = database.get(
    query.selectFrom('stan').select('artistId').where('userId', '=', userId).orderBy('rank'),
  );
  const oldAlbums = query.selectFrom('album').select('id').where('releaseDate', '<', TIME_TRAVEL_BEFORE);
  const oldCards = query.selectFrom('photocardAlbum').select('photocardId').where('albumId', 'in', oldAlbums);
  return {
    archivist: database.get(owned.select(count))?.count ?? 0,
    bias_worshipper: byArtist.find(({ artistId }) => artistId === favourite?.artistId)?.count ?? 0,
    multistan: byArtist.length,
    time_traveler: database.get(owned.select(count).where('photocardId', 'in', oldCards))?.count ?? 0,
  };
}

function measureProposals(database: Database, userId: string): Progress {
  const approvedCards = query
    .selectFrom('photocard')
    .where('createdById', '=', userId)
    .where('proposal', '=', 'approved');
  const decisions = database.column(
    query
      .selectFrom('proposalReview')
      .innerJoin('userProposal', 'id', 'proposalId')
      .select('decision')
      .where('authorId', '=', userId)
      .orderBy('reviewedAt')
      .orderBy(sql`proposalReview.rowid`),
  );
  return {
    contributor: database.get(approvedCards.select(count))?.count ?? 0,
    trustworthy: decisions.length - 1 - decisions.lastIndexOf('rejected'),
  };
}

function measureVisits(database: Database, userId: string): Progress {
  const account = database.get(
    query
      .selectFrom('user')
      .leftJoin('visitStreak', 'userId', 'id')
      .select(['createdAt', 'days'])
      .where('id', '=', userId),
  );
  if (!account) return {};
  return { daily_stan: account.days ?? 0, veteran: Math.floor((Date.now() - Date.parse(account.createdAt)) / DAY) };
}

function measureGames(database: Database, userId: string): Progress {
  const games = database.all(selectCompletedAttempts(userId).select(['mode', 'score', 'maximumScore']));
  return {
    game_player: games.length,
    game_perfection: games.filter(({ score, maximumScore }) => score === maximumScore).length,
    game_play_streak: longestStreak(readPlayedDays(database, userId)),
    guess_album_player: games.filter(({ mode }) => mode === 'guess_album').length,
    chronology_player: games.filter(({ mode }) => mode === 'chronology').length,
  };
}

/** A collector's progress with the badges that depend on one part of their data. The special ones depend on none. */
export const measures = {
  collection: measureCollection,
  proposals: measureProposals,
  visits: measureVisits,
  games: measureGames,
};
