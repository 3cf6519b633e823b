import { timeAnswer } from './lib/time.mjs';

export const title = 'The catalogue: answers of the service';

/** The artist, album or member with the most cards. */
const largest = (table) => `
  select ${table}.id, publicId from ${table} join photocard${table} on ${table}Id = ${table}.id
  group by ${table}.id order by count(*) desc limit 1`;

export async function measure(bench) {
  const service = await bench.startService();
  const page = await bench.signIn(service);
  const [artist, album, member] = ['artist', 'album', 'member'].map((table) => service.select(largest(table))[0]);
  const listed = 'pageSize=30&includeProposed=true';
  const time = (path, ...request) => timeAnswer(page, `${service.origin}/api${path}`, ...request);
  const timeCards = (context) => time('/photocards/by-context/v3', { context, limit: 30, includeTotal: true });

  const times = {
    suggestions: await time('/search/suggestions'),
    'a search of all kinds': await time('/search/global?q=er&includeProposed=true'),
    'a page of artists': await time(`/artists?${listed}&sortBy=personalized`),
    'a page of albums': await time(`/albums?${listed}&sortBy=releaseDate&sortOrder=desc`),
    'a page of members': await time(`/members?${listed}&sortBy=personalized`),
    'a page of labels': await time(`/labels?${listed}&sortBy=name`),
    'a page of collectors': await time('/profiles?pageSize=30&sortBy=followers'),
    'the largest artist': await time(`/artists/${artist.publicId}`),
    'its moderators': await time(`/artists/${artist.id}/moderators`),
    'its first cards': await timeCards({ type: 'artist', artistId: artist.id, sort: 'createdAt' }),
    'the largest album': await time(`/albums/${album.publicId}`),
    'its first cards with a text': await timeCards({ type: 'album', albumId: album.id, query: 'ver' }),
    'saving its copies': await time(`/albums/${album.id}/possessions`, { albumVersionId: null, quantity: 2 }, 'PUT'),
    'the member with the most cards': await time(`/members/${member.publicId}`),
    'their albums': await time(`/members/${member.publicId}/albums`),
    'their first cards': await timeCards({ type: 'member', memberId: member.id, sort: 'albumReleaseDate' }),
    'a label': await time('/labels/orbit-thirteen'),
  };

  return Object.entries(times).map(([figure, value]) => ({ figure, value, unit: 'ms', limit: 50 }));
}
