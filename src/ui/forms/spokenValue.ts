import { isWeb } from 'tamagui';

/**
 * The props by which a screen reader says what a named control holds. The phone reads it as the value; a browser allows
 * a value only on sliders and the like, so there it is the description.
 */
export function getSpokenValueProps(text: string | undefined) {
  return { [isWeb ? 'aria-description' : 'aria-valuetext']: text };
}
