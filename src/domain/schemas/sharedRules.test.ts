/*
 * Puts the shared rules for names, ids, dates, paging, lists and flags to the test, most of them
 * wrapped in a one-field object so that an issue carries a path. The rows go through `getOutcome`,
 * which returns the cleaned value when an object is expected and a list of issues when an array
 * is. An empty array therefore says only that the value passes, not what it became.
 */
import { z } from 'zod';
import { dateText, requiredText, timeText, zPublicId } from './fields';
import { paginationSchema } from './pagination';
import { expectedProposalRevisionQuerySchema } from './proposalRevision';
import { includeProposedFilterSchema, looseFlagParameter, queryArraySchema } from './queryFields';
import { getOutcome, letters, uuid, uuids, type SchemaCase } from './schemaCase.testing';

const named = z.object({ name: requiredText(9, 'Name') });
const publicId = z.object({ id: zPublicId });
const day = z.object({ on: dateText });
const time = z.object({ at: timeText });
/**
 * `toEqual` treats a key set to undefined like a missing one, so the row without a value shows
 * only that no list is made up for it.
 */
const list = z.object({ ids: queryArraySchema(z.uuid()).optional() });
/**
 * The strict flag refuses '1' and 'TRUE', while the loose one below reads '1' as true and both
 * 'false' and an empty text as false. Left out, neither becomes true or false.
 */
const flag = z.object({ on: includeProposedFilterSchema });
const looseFlag = z.object({ on: looseFlagParameter.optional() });

/**
 * Blanks trim to an empty text, which breaks the required rule and this one, so a blank id yields
 * two issues in that order.
 */
const notAllowed = 'id: Public ID must contain only letters, numbers and hyphens';

test.each<SchemaCase>([
  ['a name that shows nothing', named, { name: ' \0\u200B\u3164\u2800' }, ['name: Name is required']],
  ['a name of one emoji', named, { name: '❤️' }, []],

  ['a public id is trimmed', publicId, { id: ' Nova_the-2nd ' }, { id: 'Nova_the-2nd' }],
  ['a blank public id', publicId, { id: '  ' }, ['id: Public ID is required', notAllowed]],
  ['the longest public id', publicId, { id: letters(50) }, []],
  ['a longer public id', publicId, { id: letters(51) }, ['id: Public ID must be at most 50 characters']],
  ['a public id with a space inside', publicId, { id: 'no va' }, [notAllowed]],

  ['29 February of a leap year', day, { on: ' 2024-02-29 ' }, { on: '2024-02-29' }],
  ['29 February of another year', day, { on: '2023-02-29' }, ['on']],
  ['a date without leading zeros', day, { on: '2024-2-9' }, ['on']],
  ['a time with an offset', time, { at: '2024-02-29T10:00:00+09:00' }, []],
  ['a time without a zone', time, { at: '2024-02-29T10:00:00' }, ['at']],

  ['pages by default', paginationSchema, {}, { page: 0, pageSize: 10 }],
  ['pages from texts', paginationSchema, { page: '2', pageSize: ' 100 ' }, { page: 2, pageSize: 100 }],
  ['a page size given as an empty text', paginationSchema, { pageSize: '' }, ['pageSize']],
  ['pages out of range', paginationSchema, { page: '-1', pageSize: '101' }, ['page', 'pageSize']],
  ['half a page', paginationSchema, { page: '1.5' }, ['page']],
  ['a page that is no number', paginationSchema, { page: 'two' }, ['page']],

  [
    'a revision from an empty text',
    expectedProposalRevisionQuerySchema,
    { expectedProposalRevision: '' },
    { expectedProposalRevision: 0 },
  ],
  [
    'a negative revision',
    expectedProposalRevisionQuerySchema,
    { expectedProposalRevision: '-1' },
    ['expectedProposalRevision'],
  ],

  ['one value for a list', list, { ids: uuid() }, { ids: [uuid()] }],
  ['no value for a list', list, { ids: undefined }, { ids: undefined }],
  ['the longest list', list, { ids: uuids(100) }, []],
  ['a list that is too long', list, { ids: uuids(101) }, ['ids']],

  ['a flag', flag, { on: 'false' }, { on: false }],
  ['a flag in capitals', flag, { on: 'TRUE' }, ['on']],
  ['a flag as a number', flag, { on: '1' }, ['on']],
  ['no flag', flag, {}, {}],
  ['a loose flag that says no', looseFlag, { on: 'false' }, { on: false }],
  ['an empty loose flag', looseFlag, { on: '' }, { on: false }],
  ['a loose flag that says anything else', looseFlag, { on: '1' }, { on: true }],
  ['no loose flag', looseFlag, {}, {}],
])('%s', (_what, schema, value, expected) => {
  // When an object is expected but the value fails, `getOutcome` returns the issues instead, so
  // the mismatch shows what was refused.
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
