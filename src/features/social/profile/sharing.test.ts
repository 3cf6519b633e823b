/*
 * Checks how profile links are built and how the QR code's drawing and export behave when they
 * fail, without rendering a component.
 */
import { captureMobileException } from '@/core/errors/capture';
import { buildProfileShareUrl } from './profileLink';
import { exportPng, generateQr } from './qr/qrDrawing';

// Jest hoists this above the imports, so `qrDrawing` receives the mock too.
jest.mock('@/core/errors/capture', () => ({ captureMobileException: jest.fn() }));

afterEach(() => jest.useRealTimers());

it.each([
  ['mina', 'https://site.test/', 'https://site.test/profiles/mina'],
  ['a b#/c', 'https://site.test', 'https://site.test/profiles/a%20b%23%2Fc'],
])('links to %s', (username, site, link) => {
  expect(buildProfileShareUrl(username, site)).toBe(link);
});

it('reports a text that no QR code can hold, instead of failing', () => {
  // Even the largest QR code holds far fewer than 5000 characters of this kind at level M, so
  // `encode` throws.
  expect(generateQr('x'.repeat(5000))).toBeUndefined();
  expect(captureMobileException).toHaveBeenCalledWith(expect.any(Error), { operation: 'profile.generateQr' });
});

it('fails an export that comes back empty, or not at all', async () => {
  jest.useFakeTimers();
  await expect(exportPng({ toDataURL: (done) => done('') })).rejects.toThrow('is empty');

  const unanswered = exportPng({ toDataURL: () => {} });
  // Has to reach `EXPORT_TIMEOUT_MS`; with a longer limit there, the promise would stay pending.
  jest.advanceTimersByTime(5000);
  await expect(unanswered).rejects.toThrow('timed out');
});
