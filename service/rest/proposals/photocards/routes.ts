/*
 * Answers the HTTP requests by which a signed-in collector adds a photocard, changes one, proposes
 * a change to one, or reads and corrects such a proposal. The handlers take their input from path,
 * query and body first and then hand the work to a single `database.write` callback. The two card
 * routes answer with the card as it is read back, the others with a list entry or the edit
 * context.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { imageKey } from '@/domain/schemas/fields';
import { createPhotocardSchema, updatePhotocardSchema } from '@/domain/schemas/photocard';
import { photocardProposalEditQuerySchema } from '@/domain/schemas/userProposal';
import { readerOf } from '../../../http/reader';
import { currentUser, type SignedIn } from '../../../http/session';
import { readBody, readPath, readQuery } from '../../../http/validate';
import type { Service } from '../../../Service';
import { readPhotocard } from '../../photocards/readPhotocards';
import { describeEntry } from '../listProposals';
import { changePhotocard, proposeChange } from './changePhotocard';
import { editProposal, readEditContext } from './editProposal';
import { proposePhotocard } from './proposePhotocard';

/** A card can't be without a front, and its state is not its author's to choose. */
const directChangeSchema = updatePhotocardSchema.omit({ proposal: true }).extend({ imageKey: imageKey.optional() });
/**
 * A proposal's payload has no place for a revision: an edit takes what its author has seen from
 * the query instead, and the strict form below refuses the field.
 */
const changeSchema = directChangeSchema.omit({ expectedProposalRevision: true });

/** The app proposes changes to cards only. An unknown field is refused rather than lost. */
const changeProposalSchema = z.object({
  entityType: z.literal('photocard'),
  entityId: z.uuid(),
  proposedPayload: changeSchema.strict(),
});

/**
 * Only the two submission types pass. The id may be any string, unlike `entityId` above, which has
 * to be a UUID.
 */
const addressSchema = z.object({ submissionType: z.enum(['creation', 'change']), id: z.string() });

export const photocardProposalRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .post('/photocards', async (c) => {
      const values = await readBody(c, createPhotocardSchema);
      const id = await database.write(() => proposePhotocard(database, currentUser(c).id, values));
      // Read after the write, so that the answer shows what was stored and not what was sent.
      return c.json(readPhotocard(database, readerOf(c), id), 201);
    })
    .patch('/photocards/:id', async (c) => {
      const id = c.req.param('id');
      // The revision is split off because it is a condition on the change and not a value of the
      // card.
      const { expectedProposalRevision, ...change } = await readBody(c, directChangeSchema);
      await database.write(() => changePhotocard(database, currentUser(c).id, id, change, expectedProposalRevision));
      return c.json(readPhotocard(database, readerOf(c), id));
    })
    .post('/users/change-proposals', async (c) => {
      const { entityId, proposedPayload } = await readBody(c, changeProposalSchema);
      const entry = await database.write(() => proposeChange(database, currentUser(c).id, entityId, proposedPayload));
      return c.json(describeEntry(database, readerOf(c).origin, entry), 201);
    })
    .get('/users/photocard-proposals/:submissionType/:id/edit-context', async (c) => {
      const address = readPath(c, addressSchema);
      return c.json(await database.write(() => readEditContext(database, readerOf(c), address)));
    })
    .patch('/users/photocard-proposals/:submissionType/:id', async (c) => {
      const address = readPath(c, addressSchema);
      // What the author has seen comes in the query and the new values in the body, so the two
      // can't be mixed up in the payload.
      const seen = readQuery(c, photocardProposalEditQuerySchema);
      const values = await readBody(c, changeSchema);
      const entry = await database.write(() => editProposal(database, currentUser(c).id, address, seen, values));
      return c.json(describeEntry(database, readerOf(c).origin, entry));
    });
