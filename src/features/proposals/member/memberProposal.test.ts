/*
 * Checks how a member form settles its main artist, both at the start and after the artists
 * change, and what the create body then holds.
 */
import type { MemberDetail } from '@/domain/records/catalogue';
import { chooseArtists, getInitialMemberDetails, memberProposal } from './memberProposal';

const fox = { id: 'fox', name: 'Foxlight' };
const whale = { id: 'whale', name: 'GLASS WHALE' };

// In the first case the initial artist moves ahead of fox, though the list has it second. In the
// third, two artists without an initial one leave the main artist empty.
it.each([
  [{ initialArtist: whale, initialArtists: [fox, whale] }, [whale, fox], 'whale'],
  [{ initialArtists: [fox] }, [fox], 'fox'],
  [{ initialArtists: [fox, whale] }, [fox, whale], ''],
])('starts with a main artist only where there is no doubt (%#)', (entry, artists, mainArtistId) => {
  expect(getInitialMemberDetails(entry)).toMatchObject({ artists, mainArtistId });
});

it('has no main artist where theirs was rejected', () => {
  const stored = { aliases: [], birthDate: null, mainArtistId: 'quilt', artists: [{ artist: fox }] };
  expect(getInitialMemberDetails({ stored: stored as object as MemberDetail })).toMatchObject({
    artists: [fox],
    mainArtistId: '',
  });
});

it('sends nothing of an artist who was taken out', () => {
  // The fields of fox stay in the input after the switch to whale, so the body has to be built
  // from the chosen artists and not from the typed fields.
  const member = {
    ...getInitialMemberDetails({ initialArtist: fox }),
    artistFields: { fox: { joinDate: '2024-03-05', leaveDate: '', positions: ['leader'] } },
  };
  const input = { ...member, ...chooseArtists(member, [whale]), name: 'Nari', publicId: 'nari' };
  expect(memberProposal.buildCreateBody(input, 'key')).toMatchObject({
    mainArtistId: null,
    artists: [{ artistId: 'whale', joinDate: null, leaveDate: null, positions: [] }],
  });
});
