import type { OnBackButton } from './types';

const handlers: (() => boolean)[] = [];

/** The app's own steps back go through the browser's history too; only the button is the user's. */
const isBackButton = ({ navigationType, userInitiated, destination }: NavigateEvent) =>
  navigationType === 'traverse' && userInitiated && destination.index < (navigation.currentEntry?.index ?? 0);

function handleNavigation(event: NavigateEvent): void {
  // The browser lets nobody hold back a user who hasn't touched the page since the last time.
  if (!event.cancelable || !isBackButton(event)) return;
  if (handlers.toReversed().some((handle) => handle())) event.preventDefault();
}

// Browsers without it leave the page.
globalThis.navigation?.addEventListener('navigate', handleNavigation);

export const onBackButton: OnBackButton = (handle) => {
  handlers.push(handle);
  return () => void handlers.splice(handlers.indexOf(handle), 1);
};
