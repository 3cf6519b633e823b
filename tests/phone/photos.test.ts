import { randomUUID } from 'node:crypto';
import type * as Batch from '@/features/scan/batch/contributionBatchStore';
import type * as Alerts from '@/platform/alert';
import type * as TestFiles from '@/platform/files/files.testing';
import type * as Picker from '@/platform/image-picker';
import type * as Random from '@/platform/random';
import type * as TestVision from '@/platform/vision/vision.testing';
import { TestService } from '../../e2e/service';
import { network } from './network';
import { endApp, startApp } from './phone';

jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));
jest.mock('@/platform/images', () => require('@/platform/images/images.testing'));
jest.mock('@/platform/vision', () => require('@/platform/vision/vision.testing'));

let service: TestService;

// The network must know the service's origin before the app starts. The tests start the app again,
// so this first, slow start counts against the five minutes here and not against their time
// limits.
beforeAll(async () => {
  service = await TestService.start();
  network.serviceOrigin = service.origin;
  await startApp();
}, 300_000);
afterAll(async () => {
  await endApp();
  await service.stop();
});

test('a collector refuses the photo library, allows it after all, and crops with the screen reader', async () => {
  const app = await startApp();
  await app.press('Skip');
  await app.press(/Sign in/);
  await app.type('Email or Username', 'jun');
  await app.type('Password', 'photocards');
  await app.press('Sign in');
  await app.screen.findByText('Library');
  await app.act(async () => app.router.navigate('/scan'));

  // Those of this start of the app.
  const { disk, files } = require<typeof TestFiles>('@/platform/files/files.testing');
  const { vision } = require<typeof TestVision>('@/platform/vision/vision.testing');
  const { imagePicker } = require<typeof Picker>('@/platform/image-picker');
  const uri = `${files.cacheFolder}picked.jpg`;
  disk.set(uri, { size: 9000, width: 3000, height: 4000 });
  // Answers the dialog at once by pressing its gallery button. A dialog without that button stays
  // unanswered.
  jest
    .spyOn(require<typeof Alerts>('@/platform/alert'), 'showAlert')
    .mockImplementation(({ buttons }) => buttons?.find(({ text }) => text === 'Choose from gallery')?.onPress?.());
  jest.spyOn(imagePicker, 'launchLibrary').mockResolvedValue({ canceled: false, assets: [{ uri }] });
  // The answers are used up in order: a refusal that may be asked again, a final one that brings
  // up "Open settings", then consent from the third request on.
  jest
    .spyOn(imagePicker, 'requestLibraryPermission')
    .mockResolvedValueOnce({ granted: false, canAskAgain: true })
    .mockResolvedValueOnce({ granted: false, canAskAgain: false })
    .mockResolvedValue({ granted: true, canAskAgain: true });

  await app.press('Add to drop zone');
  await app.press('Allow photo library access');
  await app.screen.findByRole('button', { name: 'Open settings' });
  await app.press('Add an image');
  await app.press('Drop zone photo, Ready to scan');

  await app.press('Crop');
  await app.waitFor(() => expect(app.screen.getByRole('button', { name: 'Rotate' })).toBeEnabled());
  await app.layOut();
  const corner = await app.screen.findByRole('button', { name: 'Corner 2' });
  for (const actionName of ['left', 'up']) {
    await app.fireEvent(corner, 'accessibilityAction', { nativeEvent: { actionName } });
  }
  expect(corner).toBeSelected();

  // Holding the rendering open keeps the editor busy, so that Back is pressed before the result
  // arrives.
  const rendering = Promise.withResolvers<void>();
  vision.warp.mockReturnValueOnce(rendering.promise);
  await app.press('Use image');
  await app.pressBack();
  await app.act(async () => rendering.resolve());
  // Index 1 of the second argument is Corner 2. The point fits a corner that began at the top
  // right, (1, 0): one step left gives 0.99, and up cannot go below 0.
  expect(vision.warp.mock.lastCall?.[1][1]).toEqual({ x: 0.99, y: 0 });
  // Back was ignored while the editor was busy, and this rendering has written no file.
  await app.screen.findByText(/^Unable to save this crop/);
  await app.pressBack();
  expect(app.screen.queryByText('Use image')).toBeNull();
});

test('a collector describes a batch, changes the members of one card, and sees why it could not be sent', async () => {
  const app = await startApp();
  await app.screen.findByText('Library');
  const { disk, files } = require<typeof TestFiles>('@/platform/files/files.testing');
  const { useContributionBatchStore } = require<typeof Batch>('@/features/scan/batch/contributionBatchStore');
  const uri = `${files.cacheFolder}picked.jpg`;
  disk.set(uri, { size: 9000, width: 900, height: 1200 });
  // The phone's own source gives nothing here.
  jest.spyOn(require<typeof Random>('@/platform/random'), 'randomUuid').mockImplementation(randomUUID);
  await app.act(() => useContributionBatchStore.getState().setItems([{ uri }, { uri }]));
  await app.act(async () => app.router.navigate('/scan/contribute'));

  // Takes the last field of that name, as several can be present, and matches only the start of
  // the option's label, which may go on after the name.
  async function choose(field: string, option: string) {
    const select = (await app.screen.findAllByRole('combobox', { name: field })).at(-1)!;
    await app.fireEvent.press(select);
    await app.fireEvent.press((await app.screen.findAllByRole('checkbox', { name: new RegExp(`^${option}`) }))[0]!);
    await app.fireEvent.press(select);
  }
  await choose('Artist / Group', 'Foxlight');
  await choose('Members', 'Songi');
  await choose('Albums', 'Firefly Radio');
  await app.press('Review batch');
  // Adds Rumin to one card only, which is why the member counts below are 1 and 2.
  await choose('Members', 'Rumin');

  await service.rule({ path: '/api/upload', status: 401 });
  await app.press('Submit batch');
  await app.screen.findByRole('button', { name: 'Resume' });
  expect(app.screen.getAllByText('Your session expired. Sign in, then resume the batch.')).toHaveLength(2);
  const { items } = useContributionBatchStore.getState();
  expect(items.map(({ proposalBody }) => proposalBody?.memberIds.length)).toEqual([1, 2]);
  expect(app.reports).toEqual([]);
});
