import { fireEvent, screen } from '@testing-library/react-native';
import { Link, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { TamaguiProvider } from 'tamagui';
import { useAuthStore } from '@/core/session/authStore';
import { config } from '@/ui/theme/config';
import { BackButton } from './BackButton';

const routes = {
  _layout: () => (
    <TamaguiProvider config={config} defaultTheme="light_blue">
      <Stack screenOptions={{ headerShown: false }} />
    </TamaguiProvider>
  ),
  index: () => <Text>Home</Text>,
  'auth-entry': () => <Text>Entry</Text>,
  list: () => <Link href={'/card'}>Open</Link>,
  card: BackButton,
};

const goBack = () => fireEvent.press(screen.getByLabelText('Go back'));

test('back leads one step back', async () => {
  await renderRouter(routes, { initialUrl: '/list' });
  await fireEvent.press(screen.getByText('Open'));
  await goBack();
  expect(screen).toHavePathname('/list');
});

test.each([
  { isAuthenticated: true, path: '/' },
  { isAuthenticated: false, path: '/auth-entry' },
])('with nothing behind, back leads to $path (signed in: $isAuthenticated)', async ({ isAuthenticated, path }) => {
  useAuthStore.setState({ isAuthenticated });
  await renderRouter(routes, { initialUrl: '/card' });
  await goBack();
  expect(screen).toHavePathname(path);
});
