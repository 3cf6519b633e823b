import { render, screen } from '@testing-library/react-native';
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
