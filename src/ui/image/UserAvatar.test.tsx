import { onlineManager } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { TamaguiProvider } from 'tamagui';
import { config } from '@/ui/theme/config';
import { UserAvatar } from './UserAvatar';

const wrapper = ({ children }: { children: ReactNode }) => (
  <TamaguiProvider config={config} defaultTheme="light_blue">
    {children}
  </TamaguiProvider>
);

test('a picture that fails gives way to the letter until the connection is back or the collector changes it', async () => {
  const user = { username: 'zoe_k', displayUsername: '', image: 'https://x/zoe.jpg', avatarVersion: 1 };
  const { rerender } = await render(<UserAvatar user={user} />, { wrapper });
  expect(screen.queryByText('Z')).toBeNull();

  await fireEvent(screen.getByLabelText('zoe_k avatar'), 'error', { nativeEvent: { error: 'not found' } });
  expect(screen.getByText('Z')).toBeOnTheScreen();

  await act(async () => {
    onlineManager.setOnline(false);
    onlineManager.setOnline(true);
  });
  await fireEvent(screen.getByLabelText('zoe_k avatar'), 'error', { nativeEvent: { error: 'not found' } });

  await rerender(<UserAvatar user={{ ...user, avatarVersion: 2 }} />);
  expect(screen.getByLabelText('zoe_k avatar')).toBeOnTheScreen();
});
