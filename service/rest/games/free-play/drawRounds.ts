/*
 * Draws the rounds of a free-play game from the albums that a scope allows. The albums are read
 * once, then one of two modes builds its rounds: finding the album of a card, or putting albums in
 * order of release. Both take their chance from the same picks, and the database lists are sorted
 * first, so equal picks and data give equal rounds. Either mode may come up short, which
 * drawRounds turns into a 422.
 */
import type { GameScope } from '@/domain/records/games';
import type { StartGameAttempt } from '@/domain/schemas/games';
import { uniqueBy } from '@/domain/uniqueBy';
import type { Picks } from '../../../art/picks';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { dayOf } from '../../../days';
import { ServiceError } from '../../../http/ServiceError';
import { draw, preferring } from '../draw';
import { type DrawnRound, FEWEST_OPTIONS, MOST_OPTIONS, type Option, ROUND_COUNT } from './rules';

type Album = Option & { releaseDate: string; artistId: string };

export function drawRounds(
  database: Database,
  userId: string,
  { mode, scope }: StartGameAttempt,
  picks: Picks,
): DrawnRound[] {
  const albums = readAlbums(database, userId, scope);
  const rounds =
    mode === 'guess_album' ? drawAlbumRounds(database, albums, picks) : drawChronologyRounds(albums, picks);
  if (rounds.length < ROUND_COUNT) throw new ServiceError(422, 'This scope has too little content for a game');
  return rounds;
}

/** The released albums of a scope. */
function readAlbums(database: Database, userId: string, scope: GameScope): Album[] {
  let albums = query
    .selectFrom('album')
    .innerJoin('albumArtist', 'albumId', 'id')
    .select(['id', 'name as label', 'imageKey', 'releaseDate', 'artistId'])
    .where('proposal', '=', 'approved')
    .where('releaseDate', '<=', dayOf(new Date()))
    .orderBy('id')
    .orderBy('rank');
  if (scope.type === 'artist') albums = albums.where('artistId', '=', scope.artistId);
  if (scope.type === 'saved_artists') {
    albums = albums.where('artistId', 'in', query.selectFrom('stan').select('artistId').where('userId', '=', userId));
  }
  // The join gives an album one row for each linked artist, so a joint album would otherwise be
  // drawn more than once.
  return uniqueBy(database.all(albums), ({ id }) => id);
}

const toOption = ({ id, label, imageKey }: Album): Option => ({ id, label, imageKey });

function drawAlbumRounds(database: Database, albums: Album[], picks: Picks): DrawnRound[] {
  const links = query.selectFrom('photocardAlbum').innerJoin('photocard', 'id', 'photocardId');
  const albumIds = albums.map(({ id }) => id);
  // A card can be in several albums of the scope; distinct keeps it from being drawn for two
  // rounds.
  const cardIds = database.column(
    links.select('id').distinct().where('albumId', 'in', albumIds).where('proposal', '=', 'approved').orderBy('id'),
  );

  const rounds: DrawnRound[] = [];
  // A card that is in nearly all albums of a small scope leaves too few wrong choices, so some are drawn to spare.
  for (const cardId of draw(picks, cardIds, ROUND_COUNT * 5)) {
    if (rounds.length === ROUND_COUNT) break;
    const ofCard = database.all(links.select(['albumId', 'imageKey']).where('id', '=', cardId));
    // Tests against all albums of the card, in or out of the scope. None of them may appear as a
    // wrong choice, since it would be right as well.
    const isOfCard = ({ id }: Album) => ofCard.some(({ albumId }) => albumId === id);
    const right = picks.one(albums.filter(isOfCard));
    // An album with the same name as the right one would look like a second right answer.
    const others = draw(picks, albums).filter((album) => !isOfCard(album) && album.label !== right.label);
    // The faces on the card would give away the only album of their group.
    const wrong = preferring(others, ({ artistId }) => artistId === right.artistId).slice(0, MOST_OPTIONS - 1);
    if (wrong.length + 1 < FEWEST_OPTIONS) continue;

    // The right album goes in among the first FEWEST_OPTIONS places, so it is visible even when no
    // more options are shown. There are enough wrong ones for any of these places.
    const options = wrong.toSpliced(picks.below(FEWEST_OPTIONS), 0, right).map(toOption);
    rounds.push({ imageKey: ofCard[0]?.imageKey ?? null, options, solution: [right.id] });
  }
  return rounds;
}

const byRelease = (a: Album, b: Album) => a.releaseDate.localeCompare(b.releaseDate);

function drawChronologyRounds(albums: Album[], picks: Picks): DrawnRound[] {
  // Too few different dates cannot fill even the easiest round; the empty list leads to the 422.
  if (new Set(albums.map(({ releaseDate }) => releaseDate)).size < FEWEST_OPTIONS) return [];
  return Array.from({ length: ROUND_COUNT }, () => {
    // Keeping one album per date rules out ties, so exactly one order is right.
    const items = uniqueBy(draw(picks, albums), ({ releaseDate }) => releaseDate).slice(0, MOST_OPTIONS);
    // If the first few are out of order, so is any longer run. When they come sorted, the second
    // moves to the front: A, B, C becomes B, A, C.
    const easiest = items.slice(0, FEWEST_OPTIONS);
    // No round comes solved, however many of its items are shown.
    if (easiest.toSorted(byRelease).every((album, index) => album === easiest[index]))
      items.unshift(...items.splice(1, 1));
    // The solution orders all items. If fewer are shown, leaving out the hidden ones still gives
    // their right order.
    return { imageKey: null, options: items.map(toOption), solution: items.toSorted(byRelease).map(({ id }) => id) };
  });
}
