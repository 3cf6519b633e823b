/*
 * Offers a POST and a PATCH route for each kind of catalogue record except photocards. One generic
 * function builds both from a form, two schemas and a reader, so the kinds differ in these
 * arguments alone. A request is validated first, then written inside `database.write`, and the
 * address that comes back is used to read the record for the answer.
 */
import { Hono } from 'hono';
import type { z } from 'zod';
import { createAlbumSchema, updateAlbumProposalSchema } from '@/domain/schemas/album';
import { createArtistSchema, updateArtistProposalSchema } from '@/domain/schemas/artist';
import { createLabelSchema, updateLabelProposalSchema } from '@/domain/schemas/label';
import { createMemberSchema, updateMemberProposalSchema } from '@/domain/schemas/member';
import { createPobSchema, updatePobProposalSchema } from '@/domain/schemas/pob';
import type { Database } from '../../../database/Database';
import { type Reader, readerOf } from '../../../http/reader';
import { currentUser, type SignedIn } from '../../../http/session';
import { readBody, readChanges } from '../../../http/validate';
import type { Service } from '../../../Service';
import { readAlbum } from '../../catalogue/albums/readAlbum';
import { readArtist } from '../../catalogue/artists/readArtist';
import { readLabel } from '../../catalogue/labels/readLabel';
import { readMember } from '../../catalogue/members/readMember';
import { readPob } from '../../catalogue/pobs';
import type { Visibility } from '../../catalogue/visibility';
import { albumForm } from './albumForm';
import { artistForm } from './artistForm';
import { memberForm } from './memberForm';
import type { CatalogueType, CommonValues, RecordForm } from './RecordForm';
import { createRecord, editRecord } from './submitRecord';

/**
 * The address is what `createRecord` and `editRecord` return: a public id, or an id for a POB.
 */
type ReadRecord = (database: Database, reader: Reader, address: string, visibility: Visibility) => object;

/** Creating and editing one kind of record. Both answer with the record as it is stored. */
function recordRoutes<Values extends CommonValues>(
  database: Database,
  form: RecordForm<CatalogueType, Values>,
  createSchema: z.ZodType<NoInfer<Values> & { name: string }>,
  editSchema: z.ZodType<NoInfer<Values> & { expectedProposalRevision?: number }>,
  read: ReadRecord,
) {
  // Without this the answer could not show a record that has just gone to review.
  const visibility = { includeProposed: true };
  return new Hono<SignedIn>()
    .post('/', async (c) => {
      // The body is awaited before the write begins, so the callback of `database.write` runs
      // without waiting for the client.
      const values = await readBody(c, createSchema);
      const address = await database.write(() => createRecord(database, currentUser(c).id, form, values));
      // Read after the write, so the client sees defaults and generated ids. A repeated creation
      // answers 201 too, with the record that it found.
      return c.json(read(database, readerOf(c), address, visibility), 201);
    })
    .patch('/:address', async (c) => {
      const changes = (await readChanges(c, editSchema)) as z.output<typeof editSchema>;
      // The address comes from the path and may be an id or a public id. It can change with the
      // edit, so the answer is read under the returned one.
      const address = await database.write(() =>
        editRecord(database, currentUser(c).id, form, c.req.param('address'), changes),
      );
      return c.json(read(database, readerOf(c), address, visibility));
    });
}

/**
 * Labels and POBs pass a form with just an entity type: they have no columns beyond the common
 * ones, no links to write and no checks of their own. `NoInfer` makes the form decide the type of
 * the values, so a schema that doesn't fit its form fails to compile.
 */
export const catalogueProposalRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .route('/albums', recordRoutes(database, albumForm, createAlbumSchema, updateAlbumProposalSchema, readAlbum))
    .route('/artists', recordRoutes(database, artistForm, createArtistSchema, updateArtistProposalSchema, readArtist))
    .route('/members', recordRoutes(database, memberForm, createMemberSchema, updateMemberProposalSchema, readMember))
    .route(
      '/labels',
      recordRoutes(database, { entityType: 'label' }, createLabelSchema, updateLabelProposalSchema, readLabel),
    )
    .route('/pobs', recordRoutes(database, { entityType: 'pob' }, createPobSchema, updatePobProposalSchema, readPob));
