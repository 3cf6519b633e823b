/*
 * Renders a one-page router whose page throws, with the boundary set in the layout's settings, and
 * checks what reaches the crash reporter.
 */
import { Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { crashReporter } from '@/platform/crash-reporter';
import { ScreenErrorBoundary } from './ScreenErrorBoundary';

// Only the boundary's effect is under test, so its layout and its error state draw nothing.
jest.mock('tamagui', () => ({ YStack: () => null }));
jest.mock('@/ui/states/ErrorState', () => ({ ErrorState: () => null }));

function BrokenPage(): never {
  throw new Error('No cards to lay out');
}

test('a failure that the boundary keeps from ending the app still reaches the crash reporter', async () => {
  const capture = jest.spyOn(crashReporter, 'captureException');
  jest.spyOn(console, 'error').mockImplementation(() => {}); // React logs what a boundary catches

  await renderRouter({
    _layout: { default: () => <Stack />, unstable_settings: { screenErrorBoundary: ScreenErrorBoundary } },
    index: BrokenPage,
  });
  // Matching the whole list of calls also fixes its length: a second report of the same error
  // would fail the test.
  expect(capture.mock.calls).toMatchObject([
    [{ message: 'No cards to lay out' }, { tags: { operation: 'screen.render' } }],
  ]);
});
