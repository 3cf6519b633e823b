/*
 * Plays whole sessions of the app against the local service to check what happens around its
 * pages: notifications, the reminder, the rating prompt and the launcher icon. Each test starts on
 * a wiped phone, signs in as jun and often starts the app a second time, which keeps what the
 * first run has stored. The native side is observed through the notification tray and through
 * mocks.
 */
import { routes } from '@/core/navigation/routes';
import appConfig from '../../app.config';
import { TestService } from '../../e2e/service';
import { conversationIdOf } from '../../service/rest/chat/sampleData';
import { specialCardIds } from '../../service/rest/photocards/sample/specialCards';
import { userIdOf } from '../../service/sampleData/collectors';
import { network } from './network';
import { endApp, openLink, type RunningApp, startApp, wipePhone } from './phone';

let service: TestService;

// The config has to change before the first start, because the phone's manifest holds this same
// object.
beforeAll(async () => {
  // Only the store build asks for a rating by itself.
  Object.assign(appConfig.extra!, { appEnv: 'production', pushProjectId: 'project' });
  service = await TestService.start();
  network.serviceOrigin = service.origin;
  await startApp();
}, 300_000);
beforeEach(async () => {
  await wipePhone();
  network.requests.length = 0;
});
afterAll(async () => {
  await endApp();
  await service.stop();
});

async function signIn(app: RunningApp) {
  await app.press('Skip');
  await app.press(/Sign in/);
  await app.type('Email or Username', 'jun');
  await app.type('Password', 'photocards');
  await app.press('Sign in');
  // Hidden elements count too, because a page that opens right after the sign-in may cover the
  // tabs.
  await app.screen.findByText('Library', { includeHiddenElements: true });
}

const open = (path: string) => openLink(`vellumtrove://${path}`);
const pause = (app: RunningApp, milliseconds: number) =>
  app.act(() => new Promise<void>((resolve) => setTimeout(resolve, milliseconds)));
const countRegistrations = () => network.requests.filter(({ path }) => path === '/api/users/devices').length;
/**
 * Counts chat rooms in the whole navigation state, so a room that was opened twice shows even when
 * one lies over the other.
 */
const countRooms = (app: RunningApp) =>
  JSON.stringify(app.navigation.getRootState()).match(/"name":"chat\/\[\w+\]"/g)?.length ?? 0;

test('a sign-in asks once, registers the phone and schedules the reminder; a sign-out cancels it', async () => {
  // The tray is arranged before the router loads, so the app finds the permission undecided from
  // its first moment.
  const app = await startApp(undefined, (tray) => (tray.permission = { status: 'undetermined', canAskAgain: true }));
  expect(app.tray.prompts).toBe(0);
  await signIn(app);
  await app.waitFor(() =>
    expect([app.tray.prompts, countRegistrations(), app.tray.scheduled.length]).toEqual([1, 1, 1]),
  );
  // `getHours` gives local time: the reminder is due at ten by the phone's clock.
  expect(app.tray.scheduled[0]?.trigger?.date.getHours()).toBe(10);

  await app.act(async () => app.tray.receive({ target: 'BadgeUnlocked', badgeCode: 'archivist' }));
  await app.screen.findByText('Badge Unlocked: archivist');

  await open(routes.settings());
  await app.press('Logout');
  await app.waitFor(() => expect(app.tray.scheduled).toEqual([]));
});

const launchByMessage = () =>
  startApp(undefined, (tray) => tray.tap({ target: 'ChatRoom', conversationId: conversationIdOf('jun') }));

test('a notification that launches the app opens its page once, for a guest after the sign-in', async () => {
  let app = await launchByMessage();
  await signIn(app);
  await app.screen.findByLabelText('Message');
  expect(countRooms(app)).toBe(1);

  // The session has outlived the restart, so this time the room opens without a sign-in.
  app = await launchByMessage();
  await app.screen.findByLabelText('Message');
  // The tap must be used up, or a later look at it would open the room again.
  expect([countRooms(app), app.tray.lastTap]).toEqual([1, null]);
  await app.pressBack();
  await app.screen.findByText('Library');
  expect(countRooms(app)).toBe(0);
});

test('the fiftieth card brings the rating prompt once the viewer is left, and only once', async () => {
  let app = await startApp();
  await signIn(app);
  // One view short of the threshold: the card opened below makes it 50.
  const state = { userId: userIdOf('jun'), viewCount: 49, eligible: false, lastAttemptAt: null };
  app.store.setItem('app-rating-storage', JSON.stringify({ state, version: 0 }));

  // The running app has already read its stored values. Only a new start picks up the count
  // written above.
  app = await startApp();
  // Fetched after the start, because each start resets the modules and with them the mocks. An
  // earlier reference would belong to the ended run.
  const { requestReview } = jest.requireMock<{ requestReview: jest.Mock }>('expo-store-review');
  await open(routes.photocard(specialCardIds.sixPobs));
  await app.waitFor(() => expect(app.store.getItem('app-rating-storage')).toContain('"eligible":true'));
  // Leaves time for a prompt that comes too early, while the card is still open.
  await pause(app, 1200);
  expect(requestReview).not.toHaveBeenCalled();

  await app.pressBack();
  await app.waitFor(() => expect(requestReview).toHaveBeenCalledTimes(1));
  await open(routes.library());
  await open(routes.activity());
  await pause(app, 1200);
  expect(requestReview).toHaveBeenCalledTimes(1);
});

test('a chosen launcher icon is remembered, and a refused one changes nothing', async () => {
  let app = await startApp();
  await signIn(app);
  const { setAppIcon } = jest.requireMock<{ setAppIcon: jest.Mock }>('@howincodes/expo-dynamic-app-icon');
  await open(routes.settingsIcon());
  await app.press('Autumn');
  await app.screen.findByText('App icon updated successfully');
  // Applies to one call, so only the switch to "Default" is refused.
  setAppIcon.mockResolvedValueOnce(false);
  await app.press('Default');
  await app.screen.findByText('Failed to update app icon');
  // "Default" is passed on as null and not as a name.
  expect(setAppIcon.mock.calls).toEqual([['Autumn'], [null]]);

  // After a restart the selection comes from what was stored, which shows that the refused choice
  // did not overwrite "Autumn".
  app = await startApp(`vellumtrove://${routes.settingsIcon()}`);
  expect(await app.screen.findByRole('button', { name: 'Autumn' })).toBeSelected();
});
