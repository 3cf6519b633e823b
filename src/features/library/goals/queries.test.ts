/*
 * Runs the card query against a mocked client and records which ids each request asks for.
 */
import { InfiniteQueryObserver, QueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { goalCardsQueryOptions } from './queries';

jest.mock('@/core/api/client');

/**
 * With an endless `gcTime` no cleanup timer is started that could outlast the test.
 */
const getOptions = (order: string[]) => ({ ...goalCardsQueryOptions('mina', 'goal', order), gcTime: Infinity });

test('the cards of a goal come thirty at a time, each once, whatever order they are in by then', async () => {
  const ids = Array.from({ length: 61 }, (_, number) => `card-${number}`);
  const asked: string[][] = [];
  jest.mocked(apiClient.post).mockImplementation(async (_path, body) => {
    const page = (body as { ids: string[] }).ids;
    asked.push(page);
    // Card 7 is left out of the answer, and has to come back as a record without a photocard.
    return { data: page.filter((id) => id !== 'card-7').map((id) => ({ id })), status: 200 };
  });

  const list = new InfiniteQueryObserver(new QueryClient(), getOptions(ids));
  await list.refetch();
  // Card 0 moves from the front to the end between two pages. It has loaded already, so the last
  // request is for card 60 alone.
  const reordered = [...ids.slice(1), ids[0]!];
  list.setOptions(getOptions(reordered));
  await list.fetchNextPage();
  const { data, hasNextPage } = await list.fetchNextPage();

  expect(asked).toEqual([ids.slice(0, 30), ids.slice(30, 60), ids.slice(60)]);
  expect(data?.pages.flat().filter(({ photocard }) => !photocard)).toEqual([{ id: 'card-7' }]);
  expect(hasNextPage).toBe(false);
});
