/*
 * Runs proposal bodies and queries through their schemas and compares the outcome with a table. An
 * expected object is the parsed value; an expected list names the issues by path, some with their
 * message, and an empty list means the value is accepted. A second table covers the normalizing of
 * photocard types, a separate call that the schema does not make.
 */
import { createChangeProposalSchema, normalizeChangeProposalPayload } from './changeProposal';
import { getOutcome, letters, uuid, type SchemaCase } from './schemaCase.testing';
import { photocardProposalEditQuerySchema, userProposalListQuerySchema } from './userProposal';

const change = (entityType: string, proposedPayload: unknown, entityId = uuid()) => ({
  entityType,
  entityId,
  proposedPayload,
});

// With the kind 'pob' no payload schema can be chosen, so the empty name goes unreported, while a
// wrong id leaves that choice intact and both issues appear. The key of 256 characters breaks the
// record's limit of 255, which stops the payload check before it can refuse the unknown field.
test.each<SchemaCase>([
  [
    'a payload is kept as it was sent',
    createChangeProposalSchema,
    change('album', { name: ' Lumi ' }),
    change('album', { name: ' Lumi ' }),
  ],
  [
    'an empty payload',
    createChangeProposalSchema,
    change('album', {}),
    ['proposedPayload: Payload must contain at least one field'],
  ],
  ['an image taken away', createChangeProposalSchema, change('photocard', { imageKey: null }), []],
  [
    'a photocard of nobody',
    createChangeProposalSchema,
    change('photocard', { memberIds: [] }),
    ['proposedPayload.memberIds: At least one member is required'],
  ],
  [
    'a field that the kind does not have',
    createChangeProposalSchema,
    change('photocard', { imageKey: 'k', expectedProposalRevision: 1 }),
    ['proposedPayload'],
  ],
  ['a main artist without the artists', createChangeProposalSchema, change('member', { mainArtistId: uuid() }), []],
  ['a new kind of record', createChangeProposalSchema, change('pob', { name: '' }), ['entityType']],
  [
    'a wrong id does not hide a wrong payload',
    createChangeProposalSchema,
    change('album', { releaseDate: '2023-02-30' }, 'lumi'),
    ['entityId', 'proposedPayload.releaseDate'],
  ],
  [
    'a field name of 256 characters',
    createChangeProposalSchema,
    change('album', { [letters(256)]: 1 }),
    [`proposedPayload.${letters(256)}`],
  ],

  ['own proposals', userProposalListQuerySchema, { status: 'pending' }, { status: 'pending', page: 0, pageSize: 10 }],
  ['own proposals of an unknown state', userProposalListQuerySchema, { status: 'proposed' }, ['status']],
  ['the edited revision', photocardProposalEditQuerySchema, { proposalRevision: '3' }, { proposalRevision: 3 }],
  ['no revision at all', photocardProposalEditQuerySchema, { proposalRevision: 'x' }, ['proposalRevision']],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});

// ' OFFICIAL ' becomes 'official', which maps to 'photocard'. In 'Pre-Order  benefit' the hyphen
// and the double space each turn into one underscore.
test.each([
  ['photocard', ' OFFICIAL ', 'photocard'],
  ['photocard', 'Pre-Order  benefit', 'pre_order_benefit'],
  ['photocard', 'Bootleg', 'Bootleg'],
  ['photocard', undefined, undefined],
  ['album', 'official', 'official'],
])('a proposed %s of type %j gets the type %j', (entityType, type, expected) => {
  const payload = { type, name: 'Lumi' };
  expect(normalizeChangeProposalPayload(entityType, payload)).toEqual({ type: expected, name: 'Lumi' });
  // The new type goes into a copy, so the caller's payload must still hold the old one.
  expect(payload.type).toBe(type);
});
