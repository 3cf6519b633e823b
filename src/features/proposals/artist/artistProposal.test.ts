/*
 * Checks the bodies built from an almost empty artist form, and the verdict on edge cases.
 */
import { artistProposal, getInitialArtistDetails } from './artistProposal';

/**
 * The blanks around the name are there to be trimmed.
 */
const bare = { ...getInitialArtistDetails(), name: ' Kite ', publicId: 'kite-1' };

it('leaves empty fields out of a new artist, and clears them in an edit', () => {
  const identity = { name: 'Kite', publicId: 'kite-1', soloist: false };
  expect(artistProposal.buildCreateBody(bare, 'key')).toStrictEqual({ ...identity, imageKey: 'key' });
  expect(artistProposal.buildUpdateBody(bare, null, 0)).toStrictEqual({
    ...identity,
    aliases: [],
    countries: [],
    debutDate: null,
    disbandDate: null,
    labelId: null,
    parentIds: [],
    childIds: [],
    expectedProposalRevision: 0,
  });
});

// A disbandment before the debut is accepted. A name of blanks, 101 lines of aliases or one alias
// of 129 characters is not.
it.each([
  [{ debutDate: '2024-01-01', disbandDate: '2020-01-01' }, true],
  [{ name: '  ' }, false],
  [{ aliases: 'a\n'.repeat(101) }, false],
  [{ aliases: 'a'.repeat(129) }, false],
])('judges the form as the service would (%#)', (changes, isValid) => {
  expect(artistProposal.isValid({ ...bare, ...changes })).toBe(isValid);
});
