import { screen } from '@testing-library/react-native';
import { Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { takeIncomingPath, useOpenNewAccount } from './newAccountReturn';

function SignedInLayout() {
  useOpenNewAccount();
  return <Stack />;
}

const openSignedInPages = () =>
  renderRouter({ _layout: SignedInLayout, index: () => null, 'username-setup': () => null });

test.each([
  ['vellumtrove:///albums/echo?from=mail', 'vellumtrove:///albums/echo?from=mail'],
  ['vellumtrove:///?cookie=secret', null],
  ['vellumtrove://[', null],
])('the router follows %s to %s', async (link, path) => {
  expect(takeIncomingPath(link, false)).toBe(path);
  await openSignedInPages();
  expect(screen).toHavePathname('/');
});

test('a new account comes back without its session in the path, and opens its username set-up once', async () => {
  expect(takeIncomingPath('vellumtrove:///username-setup?newAccount=true&cookie=secret', true)).toBe('/');
  await openSignedInPages();
  expect(screen).toHavePathnameWithParams('/username-setup?newAccount=true');

  await screen.unmount();
  await openSignedInPages();
  expect(screen).toHavePathname('/');
});
