/*
 * Maps the HTTP routes for binders, pages and slots to the functions that do the work. A handler
 * reads and validates its input first, then calls the function with the database and the signed-in
 * user or reader. Whatever changes data runs inside `database.write`. Creating a binder or a page
 * answers 201 with the record, the bulk addition answers with its counts, and the other changes
 * answer 204 without a body. Refusals are not handled here, as the functions throw them.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  addBinderPhotocardsSchema,
  createBinderSchema,
  reorderBinderPagesSchema,
  updateBinderPageSchema,
  updateBinderSettingsSchema,
  updateBinderSlotSchema,
} from '@/domain/schemas/binder';
import { numberParameter } from '@/domain/schemas/queryFields';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readChanges, readPath } from '../../http/validate';
import type { Service } from '../../Service';
import { createBinder, deleteBinder, updateBinder } from './changeBinders';
import { addPage, deletePage, renamePage, reorderPages } from './pages';
import { listPhysicalLocations } from './physicalLocations';
import { listBinders, readBinder } from './readBinders';
import { addCards, setSlot } from './slots';

/**
 * The index arrives as text and becomes a whole number here. Whether the binder's grid has such a
 * slot is left to `setSlot`, which knows the binder.
 */
const slotPath = z.object({ pageId: z.string(), slotIndex: numberParameter(z.int()) });

/**
 * The order of the routes does not matter: two patterns of the same method differ in their number
 * of segments or in a fixed word, so no path fits both.
 */
export const binderRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/binders', (c) => c.json(listBinders(database, readerOf(c), currentUser(c).id)))
    .get('/binders/users/:userId', (c) => c.json(listBinders(database, readerOf(c), c.req.param('userId'))))
    .get('/binders/physical-locations/:photocardId', (c) =>
      c.json(listPhysicalLocations(database, currentUser(c).id, c.req.param('photocardId'))),
    )
    .get('/binders/:binderId', (c) => c.json(readBinder(database, readerOf(c), c.req.param('binderId'))))
    .post('/binders', async (c) => {
      // The body is awaited before `write` and not inside it. The callbacks given to `write` are
      // synchronous, so nothing else in this process can come between their checks and their
      // writes.
      const form = await readBody(c, createBinderSchema);
      // Needs the whole reader, where the other changes take only the user's id, because the new
      // binder is read back for the answer.
      return c.json(await database.write(() => createBinder(database, readerOf(c), form)), 201);
    })
    .put('/binders/:binderId', async (c) => {
      const settings = await readChanges(c, updateBinderSettingsSchema);
      await database.write(() => updateBinder(database, currentUser(c).id, c.req.param('binderId'), settings));
      return c.body(null, 204);
    })
    .delete('/binders/:binderId', async (c) => {
      await database.write(() => deleteBinder(database, currentUser(c).id, c.req.param('binderId')));
      return c.body(null, 204);
    })
    .post('/binders/:binderId/pages', async (c) =>
      c.json(await database.write(() => addPage(database, currentUser(c).id, c.req.param('binderId'))), 201),
    )
    .put('/binders/:binderId/pages/order', async (c) => {
      const { pageIds } = await readBody(c, reorderBinderPagesSchema);
      await database.write(() => reorderPages(database, currentUser(c).id, c.req.param('binderId'), pageIds));
      return c.body(null, 204);
    })
    .put('/binders/pages/:pageId', async (c) => {
      const { name } = await readBody(c, updateBinderPageSchema);
      await database.write(() => renamePage(database, currentUser(c).id, c.req.param('pageId'), name));
      return c.body(null, 204);
    })
    .delete('/binders/pages/:pageId', async (c) => {
      await database.write(() => deletePage(database, currentUser(c).id, c.req.param('pageId')));
      return c.body(null, 204);
    })
    .put('/binders/pages/:pageId/slots/:slotIndex', async (c) => {
      // Path and body merge into one object, which `setSlot` stores as the row of the slot.
      const slot = { ...readPath(c, slotPath), ...(await readBody(c, updateBinderSlotSchema)) };
      await database.write(() => setSlot(database, currentUser(c).id, slot));
      return c.body(null, 204);
    })
    .post('/binders/:binderId/slots/bulk', async (c) => {
      const bulk = await readBody(c, addBinderPhotocardsSchema);
      // The status is the same for a first call and for a repeat, so a client cannot tell them
      // apart by it.
      return c.json(await database.write(() => addCards(database, currentUser(c).id, c.req.param('binderId'), bulk)));
    });
