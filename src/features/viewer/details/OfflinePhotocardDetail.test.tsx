/*
 * Renders the offline view from a record with most of its fields missing, then turns the card
 * over. It covers the fallbacks for absent lists and for an absent front.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { TamaguiProvider } from 'tamagui';
import type { Photocard } from '@/domain/records/photocards';
import { config } from '@/ui/theme/config';
import { OfflinePhotocardDetail } from './OfflinePhotocardDetail';

// Its Back button looks at the pages below.
jest.mock('expo-router', () => ({ ...jest.requireActual('expo-router'), useNavigation: () => ({}) }));

/**
 * `useSafeAreaInsets` throws without a provider, and Tamagui components need their config, so
 * every render goes through this wrapper.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <TamaguiProvider config={config} defaultTheme="light_blue">
      {children}
    </TamaguiProvider>
  </SafeAreaInsetsContext>
);

test('a stored card without POBs, versions or a front still shows, and turns over', async () => {
  const members = [{ id: 'm1', publicId: 'nari', name: 'Nari' }];
  // Only a back is given, so the front resolves to an empty string and the placeholder text shows
  // first.
  const photocard = { id: 'c1', imageVerso: 'file:///back.png', members } as Photocard;
  await render(<OfflinePhotocardDetail photocard={photocard} />, { wrapper });
  expect(screen.getByText('Nari')).toBeOnTheScreen();
  // The member has a `publicId`, which alone would make its row a button; `interactive={false}` is
  // what keeps it plain.
  expect(screen.queryByRole('button', { name: /Nari/ })).toBeNull();
  expect(screen.getByText('Image unavailable')).toBeOnTheScreen();

  await fireEvent.press(screen.getByText('See back'));
  expect(screen.getByText('See front')).toBeOnTheScreen();
  expect(screen.queryByText('Image unavailable')).toBeNull();
});
