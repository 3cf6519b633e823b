import { Hono } from 'hono';
import { filterArtistSchema } from '@/domain/schemas/artist';
import { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../database/Database';
import { describePicture } from '../http/pictures';
import { currentUser, type SignedIn } from '../http/session';
import { readQuery } from '../http/validate';
import { containing, placesFor } from './sql';

type ArtistRow = {
  id: string;
  publicId: string;
  name: string;
  aliases: string;
  countries: string;
  imageKey: string | null;
  proposal: string;
  isStanned: number;
  parents: string;
};
type ParentRow = Pick<ArtistRow, 'id' | 'publicId' | 'name' | 'imageKey'>;

const listQuerySchema = filterArtistSchema.extend(paginationSchema.shape);

const byName = 'artist.name collate nocase';
const orders = new Map([
  ['debutDate', 'artist.debutDate'],
  ['createdAt', 'artist.createdAt'],
  ['personalized', `stan.rank is null, stan.rank, ${byName}`],
]);

export const artistRoutes = (database: Database) =>
  new Hono<SignedIn>().get('/artists', (c) => {
    const { page, pageSize, name, ids, sortBy, sortOrder, proposal, includeProposed } = readQuery(c, listQuerySchema);
    const proposals = proposal ? [proposal] : includeProposed ? ['approved', 'proposed'] : ['approved'];
    const conditions = [`artist.proposal in (${placesFor(proposals)})`];
    const values = [...proposals];
    if (name) {
      conditions.push(`(artist.name like ? escape '\\' or artist.aliases like ? escape '\\')`);
      values.push(containing(name), containing(name));
    }
    if (ids) {
      conditions.push(`artist.id in (${placesFor(ids)})`);
      values.push(...ids);
    }
    const where = conditions.join(' and ');
    const order = orders.get(sortBy ?? '') ?? byName;

    const total = database.get<{ count: number }>(`select count(*) as count from artist where ${where}`, ...values);
    const artists = database.all<ArtistRow>(
      `select artist.id, artist.publicId, artist.name, artist.aliases, artist.countries, artist.imageKey, artist.proposal,
         stan.rank is not null as isStanned,
         (select json_group_array(json_object('id', parent.id, 'publicId', parent.publicId, 'name', parent.name, 'imageKey', parent.imageKey))
          from artistParent join artist parent on parent.id = artistParent.parentId
          where artistParent.childId = artist.id) as parents
       from artist left join stan on stan.artistId = artist.id and stan.userId = ?
       where ${where}
       order by ${order} ${sortOrder === 'desc' ? 'desc' : 'asc'}, artist.id
       limit ? offset ?`,
      currentUser(c).id,
      ...values,
      pageSize,
      page * pageSize,
    );

    return c.json({
      data: artists.map(({ imageKey, aliases, countries, isStanned, parents, ...artist }) => ({
        ...artist,
        ...describePicture(c, imageKey),
        aliases: JSON.parse(aliases) as string[],
        countries: JSON.parse(countries) as string[],
        isStanned: Boolean(isStanned),
        parents: (JSON.parse(parents) as ParentRow[]).map(({ imageKey, ...parent }) => ({
          ...parent,
          ...describePicture(c, imageKey),
        })),
      })),
      page,
      pageSize,
      total: total?.count ?? 0,
      totalPages: Math.ceil((total?.count ?? 0) / pageSize),
    });
  });
