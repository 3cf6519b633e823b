/*
 * Runs one table of inputs through the schemas for photocards and what surrounds them: the
 * contexts they are browsed in, a user's own cards, collection sync, pre-order benefits and back
 * images. Each row pairs a schema and an input with an expected outcome, and one test body
 * compares it with what getOutcome returns. An object as expectation is the parsed value, a filled
 * list names the issues, and an empty list stands for an accepted input. Limits are often tested
 * from both sides, such as 1000 and 1001 members in an album context.
 */
import { collectionSyncRequestSchema } from './collectionSync';
import { createPhotocardSchema, updatePhotocardSchema } from './photocard';
import {
  fetchPhotocardsBatchSchema,
  fetchPhotocardsByContextSchemaV3,
  photocardContextSchema,
} from './photocardContext';
import { createPobSchema, updatePobProposalSchema } from './pob';
import { getOutcome, letters, uuid, uuids, type SchemaCase } from './schemaCase.testing';
import {
  getUserPhotocardStatusesBatchSchema,
  listUserPhotocardsSchema,
  setUserPhotocardQuantitySchema,
} from './userPhotocard';
import { replaceVersoImageSchema, versoSearchSchema } from './verso';

/**
 * The contexts below carry only what their kind requires, so they come out of parsing unchanged
 * and can serve as expected values too.
 */
const albumContext = { type: 'album', albumId: uuid() };
const homeContext = { type: 'home', sort: 'recent' };
/**
 * Has no sort field. The row that adds one expects this object back, since the schema drops keys
 * that it does not know.
 */
const collectionContext = { type: 'collection', userId: uuid() };
/**
 * Lacks the quantity on purpose; the rows add 100000, 0 or -1 to show that there is a lower limit
 * of 0 and that a very large number still passes.
 */
const owned = { photocardId: uuid(), status: 'have' };
/**
 * The smallest valid photocard: an image and one member. Rows break one field at a time, so the
 * expected list stays at one issue.
 */
const card = { imageKey: 'tmp/card', memberIds: [uuid()] };

// Paths into nested values are joined with dots, so "albumIds.0" is the first item of a list.
// Issues follow the order of the fields in the schema and not in the input: limit is given before
// cursor but reported after it. An unknown key is either dropped, as in a collection context, or
// reported on the object that holds it, as in a sync request, where a stray userId gives "filters"
// and a stray page gives an empty path. In the search for backs, a trailing comma adds no item,
// but a space after a comma spoils the second id.
test.each<SchemaCase>([
  ['a context of another kind', photocardContextSchema, { type: 'single', photocardId: uuid() }, ['type']],
  ['a context of no kind', photocardContextSchema, {}, ['type']],
  ['a home context without its order', photocardContextSchema, { type: 'home' }, ['sort']],
  [
    'a search is trimmed',
    photocardContextSchema,
    { type: 'search', query: ' nova ' },
    { type: 'search', query: 'nova' },
  ],
  ['a blank search', photocardContextSchema, { type: 'search', query: '  ' }, ['query']],
  ['an album context of many members', photocardContextSchema, { ...albumContext, memberIds: uuids(1000) }, []],
  ['one member more', photocardContextSchema, { ...albumContext, memberIds: uuids(1001) }, ['memberIds']],
  [
    'a collection context loses its order',
    photocardContextSchema,
    { ...collectionContext, sort: 'added_at_desc' },
    collectionContext,
  ],
  [
    'a first page by default',
    fetchPhotocardsByContextSchemaV3,
    { context: homeContext },
    { context: homeContext, limit: 5, direction: 'forward', includeTotal: false, includePosition: false },
  ],
  ['the largest page, as text', fetchPhotocardsByContextSchemaV3, { context: homeContext, limit: '50' }, []],
  [
    'a larger page',
    fetchPhotocardsByContextSchemaV3,
    { context: homeContext, limit: 51, cursor: '' },
    ['cursor', 'limit'],
  ],
  ['a batch of 101', fetchPhotocardsBatchSchema, { ids: uuids(101) }, ['ids']],
  ['an empty batch', fetchPhotocardsBatchSchema, { ids: [] }, ['ids']],

  ['any quantity', setUserPhotocardQuantitySchema, { ...owned, quantity: 100_000 }, []],
  ['a quantity of 0', setUserPhotocardQuantitySchema, { ...owned, quantity: 0 }, []],
  ['less than nothing', setUserPhotocardQuantitySchema, { ...owned, quantity: -1 }, ['quantity']],
  ['statuses of 200 cards', getUserPhotocardStatusesBatchSchema, { photocardIds: uuids(200) }, []],
  ['statuses of 201 cards', getUserPhotocardStatusesBatchSchema, { photocardIds: uuids(201) }, ['photocardIds']],
  [
    'list filters as a query gives them',
    listUserPhotocardsSchema,
    { albumIds: uuid(), artistIds: '' },
    { albumIds: [uuid()], artistIds: [], sort: 'added_at_desc' },
  ],
  [
    'list filters that are no ids',
    listUserPhotocardsSchema,
    { albumIds: 'lumi', sort: 'name' },
    ['albumIds.0', 'sort'],
  ],
  [
    'a synced view',
    collectionSyncRequestSchema,
    { filters: { status: 'have', albumIds: [uuid()] } },
    { filters: { status: 'have', albumIds: [uuid()], sort: 'added_at_desc' }, action: 'refresh' },
  ],
  ['a synced view needs a status', collectionSyncRequestSchema, { filters: {} }, ['filters.status']],
  [
    'a synced view of somebody else',
    collectionSyncRequestSchema,
    { filters: { status: 'have', userId: uuid() } },
    ['filters'],
  ],
  ['a synced view by page', collectionSyncRequestSchema, { filters: { status: 'have' }, page: 1 }, ['']],

  [
    'a photocard of nobody',
    createPhotocardSchema,
    { ...card, memberIds: [] },
    ['memberIds: At least one member is required'],
  ],
  ['a photocard without an image', createPhotocardSchema, { ...card, imageKey: '' }, ['imageKey: Image is required']],
  ['a photocard without width', createPhotocardSchema, { ...card, imageWidth: 0 }, ['imageWidth']],
  ['a photocard of an unknown type', createPhotocardSchema, { ...card, type: 'official' }, ['type']],
  [
    'a change drops the submission',
    updatePhotocardSchema,
    { imageKey: null, imageVersoKey: null, clientSubmissionId: uuid() },
    { imageKey: null, imageVersoKey: null },
  ],
  [
    'a change to nobody, with an empty back',
    updatePhotocardSchema,
    { memberIds: [], imageVersoKey: '', expectedProposalRevision: -1 },
    ['imageVersoKey', 'memberIds: At least one member is required', 'expectedProposalRevision'],
  ],

  ['a pre-order benefit is trimmed', createPobSchema, { name: ' Orbit Store ' }, { name: 'Orbit Store' }],
  ['a blank one', createPobSchema, { name: ' ' }, ['name: Name is required']],
  ['a long one', createPobSchema, { name: letters(129) }, ['name: Name must be at most 128 characters']],
  ['its proposal needs the revision', updatePobProposalSchema, { name: 'Orbit Store' }, ['expectedProposalRevision']],

  [
    'backs of some albums',
    versoSearchSchema,
    { albumIds: `${uuid()},` },
    { albumIds: [uuid()], page: 0, pageSize: 24 },
  ],
  ['backs of badly separated albums', versoSearchSchema, { albumIds: `${uuid(1)}, ${uuid(2)}` }, ['albumIds.1']],
  ['a new back image', replaceVersoImageSchema, { imageKey: 'tmp/a-1_B' }, []],
  ['a back image from elsewhere', replaceVersoImageSchema, { imageKey: 'tmp/../users/1' }, ['imageKey']],
])('%s', (_what, schema, value, expected) => {
  // The expectation is also passed to getOutcome, since rows differ in whether they look at the
  // value, the paths or the messages.
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
