import { render, screen } from '@testing-library/react-native';
import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'react-native';
import { setStatusBarStyle } from './index';

jest.mock('expo-system-ui', () => ({}));

const { default: phone } = jest.requireActual<{ default: { setStyle(style: string): void } }>(
  'react-native/Libraries/Components/StatusBar/NativeStatusBarManagerAndroid',
);

const settle = () => new Promise(setImmediate);

test('a screen with a status bar of its own keeps it while the app changes its theme', async () => {
  const setStyle = jest.spyOn(phone, 'setStyle');
  await render(<StatusBar barStyle="light-content" />);
  setStatusBarStyle('dark');
  await settle();
  expect(setStyle).toHaveBeenLastCalledWith('light-content');

  await screen.unmount();
  await settle();
  expect(setStyle).toHaveBeenLastCalledWith('dark-content');
});

test.each(['light', 'dark'] as const)(
  "the navigation bar's buttons are %s when the status bar's texts are",
  (style) => {
    // Whatever the package's description says, Android draws dark buttons for "dark".
    const setStyle = jest.spyOn(NavigationBar, 'setStyle');
    setStatusBarStyle(style);
    expect(setStyle).toHaveBeenLastCalledWith(style);
  },
);
