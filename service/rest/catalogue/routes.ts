import { type Context, Hono } from 'hono';
import { setAlbumPossessionQuantitySchema } from '@/domain/schemas/album';
import { memberAlbumsSchema } from '@/domain/schemas/member';
import { proposalDiscoveryQuerySchema } from '@/domain/schemas/proposalDiscovery';
import { globalSearchSchema } from '@/domain/schemas/search';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { albumListSchema, listAlbums } from './albums/listAlbums';
import { setPossession } from './albums/possessions';
import { readAlbum } from './albums/readAlbum';
import { artistListSchema, listArtists } from './artists/listArtists';
import { listModerators } from './artists/listModerators';
import { readArtist } from './artists/readArtist';
import { labelListSchema, listLabels } from './labels/listLabels';
import { readLabel } from './labels/readLabel';
import { listMemberAlbums } from './members/listMemberAlbums';
import { listMembers, memberListSchema } from './members/listMembers';
import { readMember } from './members/readMember';
import { searchEverything, suggest } from './search';

const visibilityOf = (c: Context) => readQuery(c, proposalDiscoveryQuerySchema);

export const catalogueRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/artists', (c) => c.json(listArtists(database, readerOf(c), readQuery(c, artistListSchema))))
    .get('/artists/:artist', (c) => c.json(readArtist(database, readerOf(c), c.req.param('artist'), visibilityOf(c))))
    .get('/artists/:id/moderators', (c) => c.json(listModerators(database, readerOf(c), c.req.param('id'))))

    .get('/albums', (c) => c.json(listAlbums(database, readerOf(c), readQuery(c, albumListSchema))))
    .get('/albums/:publicId', (c) => c.json(readAlbum(database, readerOf(c), c.req.param('publicId'), visibilityOf(c))))
    .put('/albums/:id/possessions', async (c) => {
      const copies = await readBody(c, setAlbumPossessionQuantitySchema);
      return c.json(await database.write(() => setPossession(database, currentUser(c).id, c.req.param('id'), copies)));
    })

    .get('/members', (c) => c.json(listMembers(database, readerOf(c), readQuery(c, memberListSchema))))
    .get('/members/:member', (c) => c.json(readMember(database, readerOf(c), c.req.param('member'), visibilityOf(c))))
    .get('/members/:publicId/albums', (c) => {
      const { artistIds } = readQuery(c, memberAlbumsSchema);
      return c.json(listMemberAlbums(database, readerOf(c), c.req.param('publicId'), artistIds));
    })

    .get('/labels', (c) => c.json(listLabels(database, readerOf(c), readQuery(c, labelListSchema))))
    .get('/labels/:publicId', (c) => c.json(readLabel(database, readerOf(c), c.req.param('publicId'), visibilityOf(c))))

    .get('/search/global', (c) => c.json(searchEverything(database, readerOf(c), readQuery(c, globalSearchSchema))))
    .get('/search/suggestions', (c) => c.json(suggest(database, readerOf(c))));
