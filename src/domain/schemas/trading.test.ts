/*
 * Runs the schemas for trading settings, matches, requests, feedback and reports through one
 * table. Rows that expect an object check the cleaned value with its defaults, and rows that
 * expect an array check the issues, none meaning that the value passes. The fixtures below are
 * valid parts, and a row spreads one and changes what it is about.
 */
import { TRADING_TERMS_VERSION } from '@/domain/legal';
import { getOutcome, letters, uuid, type SchemaCase } from './schemaCase.testing';
import {
  acceptTradeRequestSchema,
  counterTradeRequestSchema,
  createTradeRequestSchema,
  listTradeRequestsSchema,
  releaseMatchingPausesSchema,
} from './tradeRequest';
import { privateTradeFeedbackSchema, reportTradeRequestSchema } from './tradeSafety';
import { listTradingMatchesSchema, tradingCandidateLotPageQuerySchema } from './tradingMatches';
import { activateTradingSchema, updateTradingSettingsSchema } from './tradingSettings';

/**
 * Already in its cleaned form, so it serves both as the base of the changed rows and as the
 * expected result: ' kr ' has to come back as 'KR'. Taking the terms version from its constant
 * keeps the fixture valid when that version changes.
 */
const activation = { adultAttested: true, countryCode: 'KR', reach: 'region', termsVersion: TRADING_TERMS_VERSION };
/**
 * The quantity sits on the upper bound, so the accepted trades also show that 100 passes, and 101
 * is the first to fail.
 */
const item = { ownerId: uuid(1), photocardId: uuid(2), quantity: 100 };
/**
 * Repeats the same item, which the schema accepts because it does not compare items. One is below
 * the minimum of two, and 101 is above the maximum.
 */
const items = (count: number) => Array.from({ length: count }, () => item);
/**
 * Has no `items`, so it is not valid until a row adds them.
 */
const request = { recipientId: uuid(), source: 'mutual_match' };

test.each<SchemaCase>([
  ['an activation', activateTradingSchema, { ...activation, countryCode: ' kr ' }, activation],
  [
    'an activation by a minor, under other terms',
    activateTradingSchema,
    { ...activation, adultAttested: false, termsVersion: '0' },
    ['adultAttested', 'termsVersion'],
  ],
  [
    'an activation where no post goes',
    activateTradingSchema,
    { ...activation, countryCode: 'AQ' },
    ['countryCode: Country is not supported for Trading.'],
  ],
  ['one setting', updateTradingSettingsSchema, { paused: false }, []],
  ['no setting', updateTradingSettingsSchema, {}, [': At least one Trading setting is required.']],

  ['matches by default', listTradingMatchesSchema, {}, { section: 'mutual', limit: 12 }],
  ['too many matches', listTradingMatchesSchema, { limit: '31' }, ['limit']],
  ['cards of one side', tradingCandidateLotPageQuerySchema, { side: 'viewer' }, { side: 'viewer', limit: 24 }],
  ['cards of no side', tradingCandidateLotPageQuerySchema, {}, ['side']],
  ['requests after a page number', listTradeRequestsSchema, { cursor: '2', limit: 51 }, ['cursor', 'limit']],

  ['a gift', createTradeRequestSchema, { ...request, items: items(1) }, ['items']],
  ['a trade', createTradeRequestSchema, { ...request, items: items(2) }, []],
  ['the largest trade', createTradeRequestSchema, { ...request, items: items(100) }, []],
  ['a larger one', createTradeRequestSchema, { ...request, items: items(101) }, ['items']],
  [
    'quantities out of range',
    createTradeRequestSchema,
    {
      ...request,
      items: [
        { ...item, quantity: 0 },
        { ...item, quantity: 101 },
      ],
    },
    ['items.0.quantity', 'items.1.quantity'],
  ],
  ['an answer to no offer', counterTradeRequestSchema, { items: items(2) }, ['expectedProposalVersion']],
  ['acceptance of version 0', acceptTradeRequestSchema, { proposalVersion: 0 }, ['proposalVersion']],
  ['releasing all cards', releaseMatchingPausesSchema, {}, []],
  ['releasing an empty list', releaseMatchingPausesSchema, { photocardIds: [] }, ['photocardIds']],

  ['praise', privateTradeFeedbackSchema, { outcome: 'positive', comment: letters(500) }, []],
  [
    'praise with a concern',
    privateTradeFeedbackSchema,
    { outcome: 'positive', safetyReason: 'other' },
    ['safetyReason: Positive feedback cannot contain a safety reason.'],
  ],
  [
    'a concern without a reason',
    privateTradeFeedbackSchema,
    { outcome: 'safety_concern' },
    ['safetyReason: A structured safety reason is required.'],
  ],
  ['a report blocks', reportTradeRequestSchema, { reason: 'other' }, { reason: 'other', blockUser: true }],
])('%s', (_what, schema, value, expected) => {
  // Paths are joined by dots, so the second item gives `items.1.quantity`. A rule on the whole
  // object has an empty path, which is why the text for no setting starts with a colon.
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
