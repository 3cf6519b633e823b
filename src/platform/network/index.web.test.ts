/*
 * Drives the browser's network module with two plain event targets, one for the connection and one
 * for the page. Each step changes the shared `browser` or `connection` object first and dispatches
 * the event after, because the module reads the state anew when an event comes.
 */
import { addNetworkStateListener, getNetworkState } from './index.web';

/** The part of a browser that this module looks at. */
const connection = Object.assign(new EventTarget(), { type: undefined as string | undefined, saveData: false });
const browser = { onLine: true, connection };
const page = new EventTarget();
beforeAll(() => {
  Object.defineProperty(globalThis, 'navigator', { value: browser, configurable: true });
  Object.assign(globalThis, {
    addEventListener: page.addEventListener.bind(page),
    removeEventListener: page.removeEventListener.bind(page),
  });
});

test('follows the browser on and off line, and to another connection', async () => {
  expect(await getNetworkState()).toEqual({ type: 'WIFI', isConnected: true, isInternetReachable: true });
  const listener = jest.fn();
  const remove = addNetworkStateListener(listener);

  browser.onLine = false;
  page.dispatchEvent(new Event('offline'));
  expect(listener).toHaveBeenLastCalledWith({ type: 'NONE', isConnected: false, isInternetReachable: false });
  browser.onLine = true;
  connection.type = 'cellular';
  connection.dispatchEvent(new Event('change'));
  expect(listener).toHaveBeenLastCalledWith({ type: 'CELLULAR', isConnected: true, isInternetReachable: true });

  remove();
  // The count stays at two, one for "offline" and one for "change", since the remover has detached
  // the listener.
  page.dispatchEvent(new Event('offline'));
  expect(listener).toHaveBeenCalledTimes(2);
});

test('a wish to save data counts as a cellular connection', async () => {
  // The type "wifi" alone would give "WIFI", so "CELLULAR" can only come from `saveData`.
  Object.assign(connection, { type: 'wifi', saveData: true });
  expect(await getNetworkState()).toMatchObject({ type: 'CELLULAR' });
});
