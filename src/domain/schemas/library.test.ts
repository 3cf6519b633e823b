/*
 * Checks binders and collection goals at the edges of their limits. An expected object is the
 * parsed value, while an expected list holds the issues as path or path with message; an empty
 * list means acceptance.
 */
import {
  addBinderPhotocardsSchema,
  createBinderSchema,
  updateBinderPageSchema,
  updateBinderSettingsSchema,
} from './binder';
import { addGoalWantedCardsSchema, saveCollectionGoalSchema, updateCollectionGoalSchema } from './collectionGoal';
import { getOutcome, letters, uuid, uuids, type SchemaCase } from './schemaCase.testing';

const binder = { name: 'Favourites' };
/**
 * A bad grid is reported on gridRows, even when the columns are what differs from an accepted
 * size.
 */
const wrongFormat = 'gridRows: Unsupported binder format';
/**
 * Valid except for the missing photocardIds, which each case adds, so that only their number
 * decides: 1 to 100.
 */
const addition = { startPageId: uuid(), startSlotIndex: 0, operationId: uuid() };

// The settings case shows that no creation defaults slip into an update: only the name comes back.
// A grid field there is refused for the object as a whole, hence the empty path. The heart emoji
// takes two UTF-16 units, so 50 of them make exactly 100, the limit, once the outer spaces are
// trimmed, and 51 make 102. The 1001 equal ids are refused although only one would remain after
// repeats are dropped.
test.each<SchemaCase>([
  [
    'a binder with nothing but a name',
    createBinderSchema,
    binder,
    { ...binder, gridRows: 3, gridCols: 3, coverColor: '#000000', isPublic: 1 },
  ],
  ['four cards a page', createBinderSchema, { ...binder, gridRows: 2, gridCols: 2 }, []],
  ['a page that is not square', createBinderSchema, { ...binder, gridRows: 2, gridCols: 3 }, [wrongFormat]],
  ['sixteen cards a page', createBinderSchema, { ...binder, gridRows: 4, gridCols: 4 }, [wrongFormat]],
  ['a colour in capitals', createBinderSchema, { ...binder, coverColor: '#AABBCC' }, []],
  ['a short colour', createBinderSchema, { ...binder, coverColor: '#abc' }, ['coverColor']],
  ['visibility as a boolean', createBinderSchema, { ...binder, isPublic: true }, ['isPublic']],
  ['settings keep what they do not name', updateBinderSettingsSchema, { name: ' Mine ' }, { name: 'Mine' }],
  ['settings cannot change the grid', updateBinderSettingsSchema, { gridRows: 2 }, ['']],
  ['a page without a name', updateBinderPageSchema, { name: null }, []],
  [
    'a long page name',
    updateBinderPageSchema,
    { name: letters(31) },
    ['name: Page name must be at most 30 characters'],
  ],
  ['the largest addition', addBinderPhotocardsSchema, { ...addition, photocardIds: uuids(100) }, []],
  ['a larger one', addBinderPhotocardsSchema, { ...addition, photocardIds: uuids(101) }, ['photocardIds']],
  ['an addition of nothing', addBinderPhotocardsSchema, { ...addition, photocardIds: [] }, ['photocardIds']],

  [
    'a goal counts each card once',
    saveCollectionGoalSchema,
    { name: ' OT5 ', photocardIds: [uuid(2), uuid(1), uuid(2)] },
    { name: 'OT5', photocardIds: [uuid(2), uuid(1)] },
  ],
  [
    'a new goal without cards',
    saveCollectionGoalSchema,
    { name: 'OT5', photocardIds: [] },
    ['photocardIds: Select at least one photocard'],
  ],
  ['a goal that lost its cards', updateCollectionGoalSchema, { name: 'OT5', photocardIds: [] }, []],
  ['a goal name of 50 emoji', updateCollectionGoalSchema, { name: ` ${'💜'.repeat(50)} `, photocardIds: [] }, []],
  ['a goal name of 51 emoji', updateCollectionGoalSchema, { name: '💜'.repeat(51), photocardIds: [] }, ['name']],
  ['a blank goal name', updateCollectionGoalSchema, { name: ' ', photocardIds: [] }, ['name']],
  [
    'repeated cards count towards the limit',
    updateCollectionGoalSchema,
    { name: 'OT5', photocardIds: Array(1001).fill(uuid()) },
    ['photocardIds'],
  ],
  ['wanting nothing', addGoalWantedCardsSchema, { photocardIds: [] }, ['photocardIds']],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
