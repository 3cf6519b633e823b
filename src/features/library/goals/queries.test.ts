import { QueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { goalCardsQueryOptions } from './queries';

jest.mock('@/core/api/client');

test('the cards of a goal come thirty at a time, in its order, without those that the service lacks', async () => {
  const ids = Array.from({ length: 61 }, (_, number) => `card-${number}`);
  jest.mocked(apiClient.post).mockImplementation(async (_path, body) => {
    const known = (body as { ids: string[] }).ids.filter((id) => id !== 'card-7');
    return { data: known.sort().map((id) => ({ id })), status: 200 };
  });

  const options = { ...goalCardsQueryOptions('mina', 'goal', ids), gcTime: Infinity, pages: 5 };
  const { pages } = await new QueryClient().fetchInfiniteQuery(options);

  expect(pages.map(({ items }) => items.length)).toEqual([29, 30, 1]);
  expect(pages.flatMap(({ items }) => items.map(({ id }) => id))).toEqual(ids.filter((id) => id !== 'card-7'));
});
