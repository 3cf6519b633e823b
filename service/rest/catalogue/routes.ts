import { Hono } from 'hono';
import { readerOf } from '../../http/reader';
import type { SignedIn } from '../../http/session';
import { readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { artistListSchema, listArtists } from './listArtists';

export const catalogueRoutes = ({ database }: Service) =>
  new Hono<SignedIn>().get('/artists', (c) =>
    c.json(listArtists(database, readerOf(c), readQuery(c, artistListSchema))),
  );
