/*
 * Tests which combinations of type, target and content a promotion may have, and that its period
 * runs forwards. Rows spread a valid period or a complete outside promotion and then change what
 * they are about. A list names the expected issues in order, and an empty one means that the
 * promotion is accepted.
 */
import { createPromotionSchema, updatePromotionSchema } from './promotion';
import { getOutcome, uuid, type SchemaCase } from './schemaCase.testing';

/**
 * The offsets differ on purpose: the end is 15:00 UTC on 5 March, 15 hours after the start.
 */
const period = { startAt: '2024-03-05T00:00:00Z', endAt: '2024-03-06T00:00:00+09:00' };
/**
 * Leaves out the type, which a row must add, because without an album or artist none can be
 * derived.
 */
const outside = { ...period, label: 'Pop-up', imageUrl: 'https://cdn.test/a.png', targetUrl: 'https://shop.test' };

// The last row ends at 09:00+09:00, which is midnight UTC and so the very moment of the start,
// although the texts differ. An album together with an artist raises two issues, one for the
// double target and one from the album's own check.
test.each<SchemaCase>([
  ['an album names its own type', createPromotionSchema, { ...period, albumId: uuid() }, []],
  ['an event', createPromotionSchema, { ...outside, type: 'event' }, []],
  ['nothing to promote', createPromotionSchema, period, ['type: promotion.errors.target-type-required']],
  [
    'an album and an artist',
    createPromotionSchema,
    { ...period, albumId: uuid(), artistId: uuid() },
    ['type: promotion.errors.single-target-required', 'albumId: promotion.errors.album-required'],
  ],
  [
    'an artist promotion of nobody',
    createPromotionSchema,
    { ...period, type: 'artist' },
    ['artistId: promotion.errors.artist-required'],
  ],
  [
    'an album with a text of its own',
    createPromotionSchema,
    { ...period, albumId: uuid(), message: 'New!' },
    ['type: promotion.errors.catalog-without-custom-content'],
  ],
  [
    'an event of an artist that shows nothing',
    createPromotionSchema,
    { ...period, type: 'event', artistId: uuid() },
    [
      'type: promotion.errors.external-without-catalog-target',
      'label: promotion.errors.label-required',
      'imageUrl: promotion.errors.image-url-required',
      'targetUrl: promotion.errors.target-url-required',
    ],
  ],
  [
    'an old promotion may have a title instead of a label',
    updatePromotionSchema,
    { ...outside, type: 'custom', label: undefined, title: 'Pop-up' },
    [],
  ],
  [
    'a new promotion of the old kind',
    createPromotionSchema,
    { ...outside, type: 'custom' },
    ['type: promotion.errors.custom-legacy-only'],
  ],
  [
    'addresses that are not safe',
    createPromotionSchema,
    { ...outside, type: 'event', imageUrl: 'http://cdn.test/a.png', targetUrl: 'shop' },
    ['imageUrl: Only HTTPS URLs are allowed', 'targetUrl'],
  ],
  [
    'an end that is also the start',
    createPromotionSchema,
    { ...outside, type: 'event', endAt: '2024-03-05T09:00:00+09:00' },
    ['endAt: calendar.errors.end-before-start'],
  ],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
