import { type Context, Hono } from 'hono';
import { setAlbumPossessionQuantitySchema } from '@/domain/schemas/album';
import { memberAlbumsSchema, memberBirthdaysSchema } from '@/domain/schemas/member';
import { paginationSchema } from '@/domain/schemas/pagination';
import { proposalDiscoveryQuerySchema } from '@/domain/schemas/proposalDiscovery';
import { globalSearchSchema } from '@/domain/schemas/search';
import { versoSearchSchema } from '@/domain/schemas/verso';
import { pageOf } from '../../http/pageOf';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { albumTypes } from './albums/albumTypes';
import { albumListSchema, listAlbums } from './albums/listAlbums';
import { listUpcomingAlbums, upcomingAlbumsSchema } from './albums/listUpcomingAlbums';
import { listVersions, versionListSchema } from './albums/listVersions';
import { setPossession } from './albums/possessions';
import { readAlbum } from './albums/readAlbum';
import { artistListSchema, listArtists } from './artists/listArtists';
import { listModerators } from './artists/listModerators';
import { readArtist } from './artists/readArtist';
import { labelListSchema, listLabels } from './labels/listLabels';
import { readLabel } from './labels/readLabel';
import { listVersos } from './listVersos';
import { listBirthdays } from './members/listBirthdays';
import { listMemberAlbums } from './members/listMemberAlbums';
import { listMembers, memberListSchema } from './members/listMembers';
import { memberPositions } from './members/memberPositions';
import { readMember } from './members/readMember';
import { listPobs, pobListSchema, readPob } from './pobs';
import { searchEverything, suggest } from './search';

const visibilityOf = (c: Context) => readQuery(c, proposalDiscoveryQuerySchema);

export const catalogueRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/artists', (c) => c.json(listArtists(database, readerOf(c), readQuery(c, artistListSchema))))
    .get('/artists/:artist', (c) => c.json(readArtist(database, readerOf(c), c.req.param('artist'), visibilityOf(c))))
    .get('/artists/:id/moderators', (c) => c.json(listModerators(database, readerOf(c), c.req.param('id'))))

    .get('/albums', (c) => c.json(listAlbums(database, readerOf(c), readQuery(c, albumListSchema))))
    .get('/albums/upcoming', (c) =>
      c.json(listUpcomingAlbums(database, readerOf(c), readQuery(c, upcomingAlbumsSchema).limit)),
    )
    .get('/albums/versions', (c) => c.json(listVersions(database, readQuery(c, versionListSchema).ids)))
    .get('/albums/:publicId', (c) => c.json(readAlbum(database, readerOf(c), c.req.param('publicId'), visibilityOf(c))))
    .put('/albums/:id/possessions', async (c) => {
      const copies = await readBody(c, setAlbumPossessionQuantitySchema);
      return c.json(await database.write(() => setPossession(database, currentUser(c).id, c.req.param('id'), copies)));
    })

    .get('/members', (c) => c.json(listMembers(database, readerOf(c), readQuery(c, memberListSchema))))
    .get('/members/birthdays', (c) => c.json(listBirthdays(database, readerOf(c), readQuery(c, memberBirthdaysSchema))))
    .get('/members/:member', (c) => c.json(readMember(database, readerOf(c), c.req.param('member'), visibilityOf(c))))
    .get('/members/:publicId/albums', (c) => {
      const { artistIds } = readQuery(c, memberAlbumsSchema);
      return c.json(listMemberAlbums(database, readerOf(c), c.req.param('publicId'), artistIds));
    })

    .get('/labels', (c) => c.json(listLabels(database, readerOf(c), readQuery(c, labelListSchema))))
    .get('/labels/:publicId', (c) => c.json(readLabel(database, readerOf(c), c.req.param('publicId'), visibilityOf(c))))

    .get('/pobs', (c) => c.json(listPobs(database, readerOf(c), readQuery(c, pobListSchema))))
    .get('/pobs/:id', (c) => c.json(readPob(database, readerOf(c), c.req.param('id'), visibilityOf(c))))
    .get('/versos', (c) => c.json(listVersos(database, readerOf(c), readQuery(c, versoSearchSchema))))

    // In spite of their path they are every collector's: the proposal forms offer them.
    .get('/admin/album-types', (c) => c.json(pageOf(albumTypes, readQuery(c, paginationSchema))))
    .get('/admin/member-positions', (c) => c.json(pageOf(memberPositions, readQuery(c, paginationSchema))))

    .get('/search/global', (c) => c.json(searchEverything(database, readerOf(c), readQuery(c, globalSearchSchema))))
    .get('/search/suggestions', (c) => c.json(suggest(database, readerOf(c))));
