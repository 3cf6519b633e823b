/*
 * Drives `ProfileEditor` with mocked commands and checks the state it publishes and the calls it
 * makes. `setUp` gives each test its own editor and mocks, so no calls or stored lists carry over.
 * The mocked favourites commands run the editor's `change` on a list of their own, which lets a
 * test make the service's list differ from the record. The cases cover edits around arriving
 * records, saves that overlap with typing or fail in part, and uploads that must not be left over.
 */
import { ProfileEditor, type ProfileEditorCommands } from './ProfileEditor';

type ProfileRecord = Parameters<ProfileEditor['hydrate']>[0];

const favourite = (rank: number) => ({ userId: 'mina', rank, createdAt: '2026-01-01T00:00:00Z' });
/**
 * The rank is the position: `stans('fox', 'whale')` gives the fox 0 and the whale 1.
 */
const stans = (...ids: string[]) => ids.map((artistId, rank) => ({ artistId, ...favourite(rank) }));

const record: ProfileRecord = {
  displayUsername: 'Mina',
  bio: 'Sleeves everything',
  twitter: 'mina_x',
  instagram: null,
  discord: null,
  country: 'DE',
  image: 'old.webp',
  stans: stans('fox', 'whale'),
  biases: ['nari', 'iden'].map((memberId, rank) => ({ memberId, ...favourite(rank) })),
};

const succeeding = () => jest.fn().mockResolvedValue(undefined);
/** A list of favourites as the service holds it. */
const storing = (...latestIds: string[]) =>
  jest.fn(async (change: (ids: string[]) => string[]) => (latestIds = change(latestIds)));

function setUp({ isHydrated = true } = {}) {
  // `satisfies` checks the set against the interface and still keeps the mock types, which the
  // tests need for `mock.calls` and `mockRejectedValueOnce`.
  const commands = {
    patchIdentity: succeeding(),
    patchProfile: succeeding(),
    updateStans: storing('fox', 'whale'),
    updateBiases: storing('nari', 'iden'),
    uploadTemporaryAvatar: jest.fn(async ({ uri }: { uri: string }) => `key of ${uri}`),
    finalizeAvatar: succeeding(),
    deleteTemporaryUpload: succeeding(),
    refreshSession: succeeding(),
    invalidateProfile: succeeding(),
  } satisfies ProfileEditorCommands;
  // Name and image equal those of `record`, so hydrating with it makes no change by itself.
  const editor = new ProfileEditor({ displayUsername: 'Mina', image: 'old.webp' }, commands);
  if (isHydrated) editor.hydrate(record);
  return { editor, commands };
}

test('an edit before the record waits for it, and is all that is sent', async () => {
  const { editor, commands } = setUp({ isHydrated: false });
  editor.setField('discord', 'm');
  await editor.replaceAvatar({ uri: 'new.jpg' });
  // The upload has ended and there are changes, so the absent record is all that holds the save
  // back.
  expect(editor.getState().canSave).toBe(false);

  editor.hydrate(record);
  // The bio was untouched and follows the record. The photo stays because its upload still waits
  // to become the avatar.
  expect(editor.getState()).toMatchObject({ values: { bio: record.bio, discord: 'm' }, avatarUri: 'new.jpg' });
  await editor.save();
  expect(commands.patchProfile.mock.calls).toEqual([[{ discord: 'm' }]]);
});

test('a later record renews what is untouched, and never turns into an edit', () => {
  const { editor } = setUp();
  // Trimmed, this equals the saved name, so it is no change. It keeps its space because the later
  // record brings no other name.
  editor.setField('displayUsername', 'Mina ');
  editor.hydrate({ ...record, bio: 'Newer', image: 'newer.webp', stans: stans('whale', 'fox') });
  expect(editor.getState()).toMatchObject({
    values: { displayUsername: 'Mina ', bio: 'Newer' },
    avatarUri: 'newer.webp',
    orderedStanIds: ['whale', 'fox'],
    canSave: false,
  });
});

test('what was moved keeps its place among favourites that came, went and moved elsewhere', () => {
  const { editor } = setUp();
  editor.hydrate({ ...record, stans: stans('fox', 'whale', 'taxi', 'halo') });
  // Gives fox, whale, halo, taxi, with the halo as the only one marked as moved.
  editor.moveStan(3, 2);
  // Position -1 lies outside the list, so this does nothing and the fox doesn't count as moved.
  editor.moveStan(0, -1);
  editor.hydrate({ ...record, stans: stans('whale', 'fox', 'taxi', 'halo', 'pier') });
  // The unmoved ones take the new order: whale, fox, taxi, pier. The halo then goes behind the
  // whale, the nearest one before it in the draft.
  expect(editor.getState().orderedStanIds).toEqual(['whale', 'halo', 'fox', 'taxi', 'pier']);
  editor.hydrate({ ...record, stans: stans('pier', 'taxi', 'halo') });
  // The whale, the only one before the halo in the draft, is gone, so the halo goes to the front.
  expect(editor.getState().orderedStanIds).toEqual(['halo', 'pier', 'taxi']);
});

test('an order is made from the list that the service holds when it is saved', async () => {
  const { editor, commands } = setUp();
  // The editor knows only fox and whale; the service has since gained taxi and pier, which the
  // save must not drop.
  commands.updateStans.mockImplementation(storing('taxi', 'fox', 'whale', 'pier'));
  editor.moveStan(0, 1);
  await editor.save();
  // Without the moved fox the service's list is taxi, whale, pier, and the fox goes in behind the
  // whale. The result becomes both draft and saved order, so nothing is left to save.
  expect(editor.getState()).toMatchObject({ orderedStanIds: ['taxi', 'whale', 'fox', 'pier'], canSave: false });
  expect(commands.updateBiases).not.toHaveBeenCalled();
});

test('a name of spaces is never saved', () => {
  const { editor } = setUp();
  // A real change, so that only the blank name can be what prevents the save.
  editor.setField('bio', 'Changed');
  editor.setField('displayUsername', '  ');
  expect(editor.getState().canSave).toBe(false);
});

test('texts are sent trimmed, and what is typed during the save stays a change', async () => {
  const { editor, commands } = setUp();
  editor.setField('displayUsername', ' Minari ');
  editor.setField('bio', '');
  // `save` runs up to its first await before it returns, so the empty bio is already taken for
  // sending when the next line types another.
  const saving = editor.save();
  editor.setField('bio', 'On second thought');
  await saving;

  expect(commands.patchIdentity.mock.calls).toEqual([['Minari']]);
  expect(commands.patchProfile.mock.calls).toEqual([[{ bio: '' }]]);
  // The name is as it was when sent, so it takes the trimmed text. The bio has moved on from what
  // was sent and differs from the stored empty text, so it can be saved.
  expect(editor.getState()).toMatchObject({
    values: { displayUsername: 'Minari', bio: 'On second thought' },
    canSave: true,
  });
});

test('after a partial failure the screens are renewed, and the next save sends only the rest', async () => {
  const { editor, commands } = setUp();
  editor.setField('twitter', 'far_too_long_for_a_handle');
  editor.moveBias(0, 1);
  await editor.replaceAvatar({ uri: 'new.jpg' });
  commands.patchProfile.mockRejectedValueOnce(new Error('Too long'));
  commands.finalizeAvatar.mockRejectedValueOnce(new Error('No photo'));

  // Texts and photo both fail; the texts come first in the editor's list of steps, so theirs is
  // the error that surfaces.
  await expect(editor.save()).rejects.toThrow('Too long');
  expect(commands.invalidateProfile).toHaveBeenCalledTimes(1);
  await editor.save();

  const { patchProfile, finalizeAvatar, updateBiases, updateStans, deleteTemporaryUpload } = commands;
  const sent = [patchProfile, finalizeAvatar, updateBiases, updateStans, deleteTemporaryUpload];
  // Texts and photo went out twice, as both failed once. The members' order was stored by the
  // first save and isn't repeated, the artists were never moved, and the upload was kept for the
  // second try.
  expect(sent.map(({ mock }) => mock.calls.length)).toEqual([2, 2, 1, 0, 0]);
  // The picked file's own address stands in for the image until the session can be read.
  expect(commands.refreshSession).toHaveBeenLastCalledWith({ displayUsername: 'Mina', image: 'new.jpg' });
  expect(editor.getState().canSave).toBe(false);
});

test('no upload stays behind: a replaced one, an unsaved one, or one that ends after leaving', async () => {
  const { editor, commands } = setUp();
  await editor.replaceAvatar({ uri: '1' });
  await editor.replaceAvatar({ uri: '2' });
  const late = editor.replaceAvatar({ uri: '3' });
  editor.discard();
  await late;
  // The second pick deletes the first upload and `discard` the second. The third finishes after
  // the discard, so it is deleted on arrival.
  expect(commands.deleteTemporaryUpload.mock.calls.flat()).toEqual(['key of 1', 'key of 2', 'key of 3']);
});

test.each([
  { outcome: 'succeeds', deleted: [] },
  { outcome: 'fails', deleted: ['key of 1'] },
])('leaving spares the photo of a running save, which then $outcome', async ({ outcome, deleted }) => {
  const { editor, commands } = setUp();
  if (outcome === 'fails') commands.finalizeAvatar.mockRejectedValue(new Error('No photo'));
  await editor.replaceAvatar({ uri: '1' });
  // The catch lets the failing case go on to its checks. By the time `save` returns, the key is
  // already marked as being adopted, which is what `discard` looks at.
  const saving = editor.save().catch(() => {});
  editor.discard();
  expect(commands.deleteTemporaryUpload).not.toHaveBeenCalled();
  await saving;
  // After a failure nothing else will use the key, as the draft has let go of it, so the save
  // itself deletes the upload.
  expect(commands.deleteTemporaryUpload.mock.calls.flat()).toEqual(deleted);
});
