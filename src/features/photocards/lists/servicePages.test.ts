/*
 * Runs the page reader against a fake client that answers twice in turn: first the list of ids,
 * then the batch of records. The tests check what is asked for, how the two answers are joined,
 * and how odd positions are handled.
 */
import { apiClient } from '@/core/api/client';
import { createPhotocard } from '../photocard.testing';
import type { PhotocardListRequest } from './photocardList';
import { fetchByContextV3Page } from './servicePages';

// Jest hoists this above the imports, so the reader gets the fake client too.
jest.mock('@/core/api/client', () => ({ apiClient: { post: jest.fn() } }));
const post = jest.mocked(apiClient.post);

const context = { type: 'home', sort: 'recent' } as const;
const request: PhotocardListRequest = { context, pageSize: 19, initialPhotocardId: 'a', hydrationMode: 'full' };
/**
 * Card 'a' fills two slots for different members, and 'gone' has no record in the batch.
 */
const items = [
  { photocardId: 'a', isPob: false, memberId: 'k' },
  { photocardId: 'gone', isPob: false },
  { photocardId: 'a', isPob: false, memberId: 'l' },
  { photocardId: 'b', isPob: true },
];

function answerWith(fields: object) {
  // Drops recorded calls, so `calls[0]` is the next request, and any queued answer that an empty
  // page left unused.
  post.mockReset();
  post.mockResolvedValueOnce({ status: 200, data: { items, ...fields } });
  post.mockResolvedValueOnce({ status: 200, data: ['b', 'a'].map(createPhotocard) });
}

test('only the first page asks for the total and for the place of the initial card', async () => {
  answerWith({});
  await fetchByContextV3Page(request);
  const first = { direction: 'forward', includeTotal: true, includePosition: true, initialPhotocardId: 'a' };
  // `toEqual` ignores undefined fields, so the unset cursor and member id needn't be listed.
  expect(post.mock.calls[0]?.[1]).toEqual({ context, limit: 19, ...first });

  answerWith({});
  await fetchByContextV3Page(request, { cursor: 'c', direction: 'backward' });
  const later = { cursor: 'c', direction: 'backward', includeTotal: false, includePosition: false };
  expect(post.mock.calls[0]?.[1]).toEqual({ context, limit: 19, ...later });
});

test('slots follow the order of the list, without the cards that the batch lacks', async () => {
  answerWith({});
  const { data } = await fetchByContextV3Page(request);
  expect(data.map(({ photocard, slotContext, isPob }) => [photocard.id, slotContext?.memberId, isPob])).toEqual([
    ['a', 'k', false],
    ['a', 'l', false],
    ['b', undefined, true],
  ]);
});

test('an empty page needs no batch', async () => {
  answerWith({ items: [] });
  await expect(fetchByContextV3Page(request)).resolves.toMatchObject({ data: [], currentIndex: 0, total: 0 });
  expect(post).toHaveBeenCalledTimes(1);
});

// Three slots remain, so 7.9 is cut to 7 and held at 2. A string is no finite number and gives 0.
// The last row adds 40 + 2.
test.each([
  [{ currentIndex: 7.9 }, 2, undefined],
  [{ currentIndex: '1' }, 0, undefined],
  [{ currentIndex: 2, position: 40 }, 2, 42],
])('an answer with %j puts the initial card at %i, and at %s in the whole list', async (fields, index, absolute) => {
  answerWith(fields);
  const page = await fetchByContextV3Page(request);
  expect([page.currentIndex, page.absoluteCurrentIndex]).toEqual([index, absolute]);
});
