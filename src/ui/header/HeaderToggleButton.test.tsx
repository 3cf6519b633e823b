/*
 * Draws the toggle inside the theme provider, first while saving and then at rest, and checks that
 * a press gets through only at rest.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { TamaguiProvider, View } from 'tamagui';
import { config } from '@/ui/theme/config';
import { HeaderToggleButton } from './HeaderToggleButton';

const wrapper = ({ children }: { children: ReactNode }) => (
  <TamaguiProvider config={config} defaultTheme="light_blue">
    {children}
  </TamaguiProvider>
);

/**
 * Looked up anew on each use, so each step also fails if the toggle is no longer a checked
 * checkbox with this name.
 */
const toggle = () => screen.getByRole('checkbox', { name: 'Stan', checked: true });

test('a toggle takes no presses while its change is being saved', async () => {
  const onPress = jest.fn();
  const draw = (isLoading: boolean) => (
    <HeaderToggleButton checked icon={() => <View />} ariaLabel="Stan" onPress={onPress} isLoading={isLoading} />
  );
  const { rerender } = await render(draw(true), { wrapper });
  expect(toggle()).toBeBusy();
  expect(toggle()).toBeDisabled();
  await fireEvent.press(toggle());
  expect(onPress).not.toHaveBeenCalled();

  // Redraws the mounted toggle, which must take presses again once `isLoading` is false.
  await rerender(draw(false));
  expect(toggle()).toBeEnabled();
  await fireEvent.press(toggle());
  expect(onPress).toHaveBeenCalledTimes(1);
});
