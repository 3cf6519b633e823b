import type { AlertButton } from './types';

/** The button that Escape and the phone's back gesture stand for. None when the user has to choose. */
export function getDismissButton(buttons: readonly AlertButton[] = []): AlertButton | undefined {
  return buttons.find((button) => button.style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);
}
