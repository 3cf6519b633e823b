import { createAlbumSchema, filterAlbumSchema, setAlbumPossessionQuantitySchema, updateAlbumSchema } from './album';
import { createArtistSchema, updateArtistProposalSchema } from './artist';
import { createLabelSchema, updateLabelSchema } from './label';
import { createMemberSchema, memberBirthdaysSchema, updateMemberSchema } from './member';
import { getOutcome, letters, uuid, uuids, type SchemaCase } from './schemaCase.testing';

const named = { name: 'Lumi', publicId: 'lumi', imageKey: 'tmp/lumi' };
const album = { ...named, releaseDate: '2024-02-29', type: 'EP' };
const member = { ...named, birthDate: null };
const affiliation = { artistId: uuid(1), joinDate: '2020-01-01', leaveDate: null };

test.each<SchemaCase>([
  ['an album without lists', createAlbumSchema, album, { ...album, artistIds: [], versions: [] }],
  [
    'an album with unknown fields',
    createAlbumSchema,
    { ...album, owner: 'me' },
    { ...album, artistIds: [], versions: [] },
  ],
  ['an album of too many artists', createAlbumSchema, { ...album, artistIds: uuids(101) }, ['artistIds']],
  [
    'an album released at a time',
    createAlbumSchema,
    { ...album, releaseDate: '2024-02-29T00:00:00Z' },
    ['releaseDate', 'releaseDate'],
  ],
  [
    'a new album version',
    createAlbumSchema,
    { ...album, versions: [{ version: 'Day' }, { id: null, version: 'Night' }] },
    [],
  ],
  [
    'a blank album version',
    createAlbumSchema,
    { ...album, versions: [{ version: ' ' }] },
    ['versions.0.version: Version is required'],
  ],
  ['an album name at its limit', createAlbumSchema, { ...album, name: ` ${letters(128)} ` }, []],
  [
    'an album name beyond it',
    createAlbumSchema,
    { ...album, name: letters(129) },
    ['name: Name must be at most 128 characters'],
  ],
  [
    'an album update takes the defaults',
    updateAlbumSchema,
    { name: ' Lumi ' },
    { name: 'Lumi', artistIds: [], versions: [] },
  ],
  ['an update may take the image away', updateAlbumSchema, { imageKey: null }, []],
  ['an update may empty the image', updateAlbumSchema, { imageKey: '' }, []],
  ['room for 100 artist ids in a filter', filterAlbumSchema, { fromArtistIds: uuids(100).join(',') }, []],
  ['no room for more', filterAlbumSchema, { fromArtistIds: letters(3700) }, ['fromArtistIds']],

  ['owning no copy', setAlbumPossessionQuantitySchema, { quantity: 0, albumVersionId: null }, []],
  ['owning too many copies', setAlbumPossessionQuantitySchema, { quantity: 1000 }, ['quantity']],
  ['a quantity given as text', setAlbumPossessionQuantitySchema, { quantity: '3' }, ['quantity']],

  ['an artist with an empty alias', createArtistSchema, { ...named, aliases: [''] }, []],
  ['an artist of too many countries', createArtistSchema, { ...named, countries: Array(21).fill('KR') }, ['countries']],
  [
    'an artist proposal keeps what only the service sets',
    updateArtistProposalSchema,
    { name: 'Nova', proposal: 'approved', createdById: uuid(), image: 'x', expectedProposalRevision: 0 },
    { name: 'Nova', expectedProposalRevision: 0 },
  ],
  ['an artist proposal needs the revision', updateArtistProposalSchema, { name: 'Nova' }, ['expectedProposalRevision']],

  ['a label without a public id', createLabelSchema, { name: 'Orbit', imageKey: 'k' }, []],
  ['a label without an image', createLabelSchema, { name: 'Orbit', imageKey: '' }, ['imageKey: Image is required']],
  ['an empty label update', updateLabelSchema, {}, {}],

  ['a member without a picture', createMemberSchema, { ...member, imageKey: null }, []],
  ['a member whose picture was left out', createMemberSchema, { ...member, imageKey: undefined }, ['imageKey']],
  [
    'a main artist among the artists',
    createMemberSchema,
    { ...member, mainArtistId: uuid(1), artists: [affiliation] },
    [],
  ],
  [
    'a main artist elsewhere',
    createMemberSchema,
    { ...member, mainArtistId: uuid(2), artists: [affiliation] },
    ["mainArtistId: L'artiste principal doit faire partie des artistes sélectionnés"],
  ],
  ['no main artist', createMemberSchema, { ...member, mainArtistId: null, artists: [affiliation] }, []],
  ['a member update may name the main artist alone', updateMemberSchema, { mainArtistId: uuid(2) }, []],

  ['birthdays of an impossible day', memberBirthdaysSchema, { month: '2', day: '31' }, { month: 2, day: 31 }],
  ['birthdays out of range', memberBirthdaysSchema, { month: '13', day: '0' }, ['month', 'day']],
  ['birthdays of a whole month', memberBirthdaysSchema, { month: '2' }, ['day']],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
