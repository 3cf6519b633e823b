import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { TamaguiProvider } from 'tamagui';
import { showToast } from '@/platform/toast';
import { config } from '@/ui/theme/config';
import { EntityReportSheet } from './EntityReportSheet';

jest.mock('@/core/session/authClient', () => ({ authClient: {} }));
jest.mock('@/core/config', () => ({ API_URL: 'https://service.test/api' }));
jest.mock('@/platform/toast', () => ({ useToastsAtTop: () => {}, showToast: jest.fn() }));

const metrics = { frame: { x: 0, y: 0, width: 360, height: 740 }, insets: { top: 0, right: 0, bottom: 24, left: 0 } };

async function submitReport(answer: () => Promise<Response>) {
  jest.clearAllMocks();
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
  const onOpenChange = jest.fn();
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <TamaguiProvider config={config} defaultTheme="light_blue">
        <EntityReportSheet entityType="album" entityId="fizz" open onOpenChange={onOpenChange} />
      </TamaguiProvider>
    </SafeAreaProvider>,
  );
  await fireEvent.press(screen.getByText('Wrong entity'));
  await fireEvent.changeText(screen.getByLabelText('Comment (optional)'), ' \n ');
  await fireEvent.press(screen.getByText('Submit report'));
  await waitFor(() => expect(showToast).toHaveBeenCalled());
  const body: unknown = JSON.parse(fetch.mock.lastCall?.[1]?.body as string);
  return { body, onOpenChange, toast: jest.mocked(showToast).mock.lastCall?.[0] };
}

test('a report goes out without its blank comment, and leaves an empty form', async () => {
  const { body, onOpenChange, toast } = await submitReport(async () => new Response('{}'));
  expect(body).toEqual({ entityType: 'album', entityId: 'fizz', reason: 'wrong-entity' });
  expect(toast?.title).toBe('Report submitted');
  expect(onOpenChange).toHaveBeenCalledWith(false);
  expect(screen.getByText('0/1000')).toBeTruthy();
});

const refusal = (message: string) => async () => new Response(JSON.stringify({ message }), { status: 400 });

test.each([
  ['A pending report already exists for this item.', refusal('does not exist, already exists for this entity')],
  ['This item could not be found.', refusal('The album does not exist')],
  ['Unable to submit report right now. Please try again.', () => Promise.reject(new Error('Host does not exist'))],
])('"%s" keeps the draft', async (message, answer) => {
  const { onOpenChange, toast } = await submitReport(answer);
  expect(toast?.message).toBe(message);
  expect(onOpenChange).not.toHaveBeenCalled();
  expect(screen.getByText('3/1000')).toBeTruthy();
});
