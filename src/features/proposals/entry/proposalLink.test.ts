/*
 * Checks how link parameters are read when they are missing, repeated, malformed or at odds with
 * each other. The first table compares chosen fields of the result, while the second proves that a
 * broken artist list costs only the artists and not the typed name.
 */
import { type ProposalLinkParams, readProposalLink } from './proposalLink';

/**
 * The spaces around the name are deliberate input: the second table expects it back as 'Nari'.
 */
const fromSelect = { resource: 'member', entry: 'selector', query: ' Nari ' };
/**
 * One more than the 100 ids that the schema allows, so the whole list is dropped, not cut to 100.
 */
const manyIds = JSON.stringify(Array.from({ length: 101 }, (_, index) => `a${index}`));

it.each<[string, ProposalLinkParams, Partial<ReturnType<typeof readProposalLink>>]>([
  ['an unknown kind', { resource: 'photocard' }, { resource: undefined }],
  ['a repeated kind', { resource: ['album', 'album'] }, { resource: undefined }],
  ['a repeated edit id', { resource: 'album', editId: ['a', 'b'] }, { editId: undefined }],
  ['a blank query', { ...fromSelect, query: ' ', relatedArtistIds: '["a"]' }, { entry: undefined, artistIds: [] }],
  ['repeated queries', { ...fromSelect, query: ['A', 'B'] }, { entry: { search: 'A', relatedArtistIds: [] } }],
  ['an artist named twice', { ...fromSelect, artistId: 'b', relatedArtistIds: '["a","b"]' }, { artistIds: ['b', 'a'] }],
  ['a kind without artists', { ...fromSelect, resource: 'artist', relatedArtistIds: '["a"]' }, { artistIds: [] }],
  ['an edit', { resource: 'album', editId: 'x', artistId: 'a' }, { editId: 'x', artistIds: [] }],
])('reads a link with %s', (_, params, expected) => {
  expect(readProposalLink(params)).toMatchObject(expected);
});

it.each(['[', '{}', '["a",""]', '[1]', manyIds])('keeps the name beside broken artist ids (%#)', (relatedArtistIds) => {
  expect(readProposalLink({ ...fromSelect, relatedArtistIds }).entry).toEqual({ search: 'Nari', relatedArtistIds: [] });
});
