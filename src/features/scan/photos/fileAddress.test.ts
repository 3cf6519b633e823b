/*
 * Checks which addresses count as the app's own files, with the fake file platform supplying the
 * folders.
 */
import { isAppFileUri } from './fileAddress';

jest.mock('@/platform/files', () => require('@/platform/files/files.testing'));

// A ".." is fine while the result stays inside, as in "cache/a/../b.jpg". The row
// "files-of-others" shows that a folder must match as a whole segment, and the bare cache folder
// that a folder is not a file.
test.each([
  ['file:///app/files/dropzone/a.jpg', true],
  ['file:///app/cache/%2540me%252Fapp/my%20card.jpg', true],
  ['file:///app/cache/a/../b.jpg', true],
  ['file:///app/cache/../shared_prefs/session.xml', false],
  ['file:///app/cache/%2e%2E/session.xml', false],
  ['file:///app/cache/..%2Fsession.xml', false],
  ['file:///app/cache//../session.xml', false],
  ['file:///app/cache/..\\session.xml', false],
  ['file:///app/cache/.\t./session.xml', false],
  ['file:///app/cache/../session.xml#/../cache/a.jpg', false],
  ['file:///app/cache/%', false],
  ['file:///app/cache/', false],
  ['file:///app/files-of-others/a.jpg', false],
  ['file:///sdcard/DCIM/a.jpg', false],
  ['content://media/external/images/1', false],
])('%s is a file of the app: %s', (uri, isOwn) => {
  expect(isAppFileUri(uri)).toBe(isOwn);
});
