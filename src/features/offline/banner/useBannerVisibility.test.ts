/*
 * Walks one hook through a single timeline on fake timers, where each step sets a mode, lets time
 * pass and reads the visibility.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { BannerMode } from './bannerModel';
import { useBannerVisibility } from './useBannerVisibility';

test('a short run leaves no trace, and a banner that shows stays for a second', async () => {
  jest.useFakeTimers();
  const { result, rerender } = await renderHook(useBannerVisibility, { initialProps: 'delayed' });
  const isVisibleAfter = async (milliseconds: number, mode: BannerMode) => {
    await rerender(mode);
    await act(() => jest.advanceTimersByTimeAsync(milliseconds));
    return result.current;
  };

  expect(await isVisibleAfter(2900, 'delayed')).toBe(false);
  expect(await isVisibleAfter(200, 'hidden')).toBe(false);
  // The 2900 ms from before must not count: hiding cleared that timer, so the full 3000 ms are
  // needed again.
  expect(await isVisibleAfter(3000, 'delayed')).toBe(true);
  expect(await isVisibleAfter(900, 'hidden')).toBe(true);
  // Together with the 900 ms above this completes the minimum second.
  expect(await isVisibleAfter(100, 'hidden')).toBe(false);
  expect(await isVisibleAfter(0, 'immediate')).toBe(true);
});
