import { Hono } from 'hono';
import type { SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { readAppVersionPolicy } from './appVersionPolicy';
import { listPatchNotes } from './listPatchNotes';

/** Asked on every start of the app, signed in or not. */
export const appVersionRoutes = ({ database }: Service) =>
  new Hono().get('/app-version/mobile', (c) => c.json(readAppVersionPolicy(database)));

export const patchNoteRoutes = ({ database }: Service) =>
  new Hono<SignedIn>().get('/patch-notes', (c) => c.json(listPatchNotes(database)));
