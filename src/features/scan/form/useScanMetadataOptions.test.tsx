/*
 * Runs useScanMetadataOptions with a real query client over a mocked apiClient whose answers are
 * fixed by path. Each hook test calls open(), which resets the recorded calls and mounts the hook
 * with the same choices; it then checks the lists the hook gives, or the parameters last sent to a
 * path. The table at the end checks choosePhotocardType by itself, without the hook.
 */
import { onlineManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, configure, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { apiClient } from '@/core/api/client';
import { choosePhotocardType } from './formState';
import { useScanMetadataOptions } from './useScanMetadataOptions';

// The library's own second is too short on a busy machine.
configure({ asyncUtilTimeout: 10_000 });

jest.mock('@/core/api/client', () => ({ apiClient: { get: jest.fn() } }));
// 'Gone' is a favourite that the artist answer in open() leaves out, so it must drop from the
// list.
jest.mock('@/features/collectors/queries', () => ({
  useProfile: () => ({ data: { stans: ['Zinnia', 'Gone', 'Birch'].map((artistId) => ({ artistId })) } }),
}));

const get = jest.mocked(apiClient.get);
const named = (name: string, fields?: object) => ({ id: name, name, ...fields });
const page = (data: object[]) => ({ data, page: 0, totalPages: 1 });
const yeoul = named('Yeoul', { artists: [{ artist: named('Aspen') }, { artist: named('Birch') }] });

/**
 * 'Yeoul' comes twice and must be listed once; one back out of a total of two means there is more
 * to load.
 */
const answers: Record<string, unknown> = {
  '/artists': page([named('Aspen', { proposal: 'proposed', parents: [named('A'), named('B')] }), named('Birch')]),
  '/members': page([yeoul, yeoul]),
  '/albums': page([named('Done', { isCompleted: true }), named('Refused', { proposal: 'rejected' }), named('Open')]),
  '/albums/versions': ['Digipack', 'Photobook'].map((version) => ({ id: version, version })),
  '/pobs': page([]),
  '/versos': { items: [{ id: 'back' }], total: 2 },
};

const lastParams = (path: string) => get.mock.calls.findLast(([called]) => called === path)?.[1]?.params;

async function open() {
  // The artist request with ids is the one for the favourites. It answers Birch before Zinnia,
  // while the list must follow the profile's order.
  get.mockReset().mockImplementation(async (path, options) => ({
    data: path === '/artists' && options?.params?.ids ? page([named('Birch'), named('Zinnia')]) : answers[path],
    status: 200,
  }));
  // A fresh client keeps one test's answers from the next, and an infinite gcTime starts no timer
  // that could keep Jest waiting.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  const { result } = await renderHook(
    () =>
      useScanMetadataOptions({
        selectedArtists: [named('Aspen'), named('Birch')],
        selectedAlbums: [named('zeta'), named('alpha')],
        albumSortField: 'releaseDate',
        versoMode: 'select',
      }),
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <QueryClientProvider client={client}>{children}</QueryClientProvider>
      ),
    },
  );
  return result;
}

// The online state is shared by the whole module, so a test that goes offline must not leave it
// so.
afterEach(() => onlineManager.setOnline(true));

test('the lists follow the choices, with the favourite artists first and once', async () => {
  const lists = await open();
  await waitFor(() =>
    expect(lists.current).toMatchObject({
      options: {
        artists: { options: [{ id: 'Zinnia' }, { id: 'Birch' }, { id: 'Aspen', subtitle: 'Pending · A, B' }] },
        members: { options: [{ id: 'Yeoul', subtitle: 'Aspen, Birch' }] },
        albums: {
          options: [{ subtitle: 'Catalogue complete', disabled: true }, { disabled: true }, { disabled: false }],
        },
      },
      existingVersosHasMore: true,
    }),
  );
  expect(lastParams('/members')).toMatchObject({ fromArtistIds: 'Aspen,Birch', sortBy: 'name' });
  expect(lastParams('/albums')).toMatchObject({ sortBy: 'releaseDate', sortOrder: 'desc', name: undefined });
  // Chosen as zeta, alpha but sent sorted, so the order of choosing does not change the request.
  expect(lastParams('/versos')).toMatchObject({ albumIds: 'alpha,zeta' });
});

test('a search is sent with at most 100 characters, and hides the favourites', async () => {
  const lists = await open();
  const { artist, member, album, pob, version } = lists.current.searchHandlers;
  await act(async () => {
    for (const search of [artist, member, album, pob]) search('x'.repeat(150));
    version('DIGI ');
  });
  await waitFor(() => {
    // Zinnia, known only as a favourite, is gone, and Birch falls back to its place in the plain
    // answer.
    expect(lists.current.options.artists.options).toMatchObject([{ id: 'Aspen' }, { id: 'Birch' }]);
    for (const path of ['/artists', '/members', '/albums', '/pobs']) expect(lastParams(path)?.name).toHaveLength(100);
  });
  // The mock answers with both versions whatever is asked, so the narrowing happens on the device,
  // ignoring case and the trailing space.
  expect(lists.current.options.versions.options).toEqual([named('Digipack')]);
});

test('without a connection the existing backs offer a retry instead of looking empty', async () => {
  // Set before the hook mounts, so that its first request is paused instead of sent.
  onlineManager.setOnline(false);
  expect((await open()).current).toMatchObject({ existingVersosError: true, isLoadingExistingVersos: false });
});

test.each([
  [['event', 'broadcast'], 'broadcast'],
  [[], 'photocard'],
])('ticking %j in place of "event" makes the type %s', (ids, type) => {
  expect(
    choosePhotocardType(
      ids.map((id) => named(id)),
      'event',
    ),
  ).toBe(type);
});
