import { analyticsService } from '@/platform/analytics';

const mockCapture = jest.fn();
const mockLoad = jest.fn().mockImplementation(() => ({ capture: mockCapture }));
jest.mock('posthog-react-native', () => ({ PostHog: mockLoad }));

test('without a key and a host nothing is loaded', async () => {
  await analyticsService.capture('screen_view', {});
  analyticsService.init({ key: 'key', host: undefined });
  await analyticsService.capture('screen_view', {});
  expect(mockLoad).not.toHaveBeenCalled();
});

test('a client that could not be loaded is tried again with the next event', async () => {
  analyticsService.init({ key: 'key', host: 'https://events.test' });
  mockLoad.mockImplementationOnce(() => {
    throw new Error('offline');
  });
  await expect(analyticsService.capture('first', {})).rejects.toThrow('offline');
  await analyticsService.capture('second', { count: 1 });
  await analyticsService.capture('third', {});
  expect(mockCapture.mock.calls).toEqual([
    ['second', { count: 1 }],
    ['third', {}],
  ]);
  expect(mockLoad).toHaveBeenCalledTimes(2);
});
