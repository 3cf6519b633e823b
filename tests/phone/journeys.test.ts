/*
 * Follows a collector through signing in, working offline, logging out, joining with Google and
 * resetting a password, with the app running against the local service. The tests press and type
 * as a user would, while `network` records the requests and cuts the connection, and `browse`
 * plays the browser. Each test begins on a wiped phone, and the app ends before the service stops.
 */
import type * as Alerts from '@/platform/alert';
import { TestService } from '../../e2e/service';
import { browse, network } from './network';
import { endApp, openLink, startApp, wipePhone } from './phone';

const SESSION_COOKIE = /^better-auth\.session_token=\S+$/;

let service: TestService;

beforeAll(async () => {
  service = await TestService.start();
  network.serviceOrigin = service.origin;
  // The first start of the app takes as long as compiling it, unless that has been done before.
  await startApp();
}, 300_000);
beforeEach(wipePhone);
afterAll(async () => {
  await endApp();
  await service.stop();
});

test('a guest signs in, finds the tabs again without a connection, and can log out only with one', async () => {
  let app = await startApp();
  await app.press('Skip');
  await app.press(/Sign in/);
  await app.type('Email or Username', 'mina');
  await app.type('Password', 'photocards');
  // Cleared just before the press, so that the sign-in is the first entry in the list.
  network.requests.length = 0;
  await app.press('Sign in');
  await app.screen.findByRole('button', { name: /^Messages, \d+ unread/ });
  await app.screen.findByRole('button', { name: /^Notifications, \d+ unread/ });

  const [signIn, ...others] = network.requests;
  expect(signIn).toEqual({ path: '/api/auth/sign-in/username', credentials: 'omit', cookie: undefined });
  // The app sends its session in a cookie header of its own, while 'omit' keeps the platform's
  // cookies out of it.
  for (const request of others) {
    expect(request).toMatchObject({ credentials: 'omit', cookie: expect.stringMatching(SESSION_COOKIE) });
  }

  // The connection goes between the two runs, so the new one has to start from stored data alone.
  await endApp();
  network.setConnected(false);
  app = await startApp();
  // `getByText` doesn't wait: the tabs must be there as soon as the app has rendered.
  app.screen.getByText('Library');
  await app.screen.findByText(/offline/i);

  await app.act(async () => network.setConnected(true));
  await app.screen.findByRole('button', { name: /^Messages, \d+ unread/ });
  await openLink('vellumtrove:///settings');
  // Required at this point because each start loads the modules anew. The spy has to sit on the
  // copy that the running app uses.
  const showAlert = jest.spyOn(require<typeof Alerts>('@/platform/alert'), 'showAlert');
  await app.act(async () => network.setConnected(false));
  await app.press('Logout');
  await app.waitFor(() => expect(showAlert).toHaveBeenCalled());

  await app.act(async () => network.setConnected(true));
  await app.press('Logout');
  await app.screen.findByRole('button', { name: 'Continue with Google' });
});

test('a new Google account comes back to its username set-up, and the router never sees its session', async () => {
  const app = await startApp();
  await app.press('Skip');
  await app.press('Continue with Google');
  await app.screen.findByText('Choose your username');
  // Route parameters are part of this state, so a session handed on to a route would show in the
  // JSON.
  expect(JSON.stringify(app.navigation.getRootState())).not.toMatch(/cookie|session_token/);
});

test('the mailed link leads to a new password, whether the app runs or not', async () => {
  let app = await startApp();
  await app.press('Skip');
  await app.press(/Sign in/);
  await app.press(/Forgot password/);
  await app.type('Email', 'jun@vellumtrove.test');
  await app.press('Send reset link');
  await app.screen.findByText(/you will receive a reset link/);
  const [mail] = await service.outbox();
  const link = await browse(mail!.url);
  expect(link).toBe(`vellumtrove:///reset-password?token=${mail!.token}`);

  // First the link reaches the running app, which only opens the form. The token is not spent
  // until the second run, which gets the same link as its initial address.
  await openLink(link);
  await app.screen.findByLabelText('New password');

  app = await startApp(link);
  await app.type('New password', 'a new passphrase');
  await app.type('Confirm new password', 'a new passphrase');
  await app.press('Reset password');
  await app.screen.findByLabelText('Email or Username');
});
