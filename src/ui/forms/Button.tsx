import type { ComponentProps } from 'react';
// oxlint-disable-next-line no-restricted-imports -- the one place that gives it the app's look
import { Button as KitButton } from 'tamagui';

/**
 * A button with a text, an icon or both. The kit's own names no typeface, so a phone would draw its text in another one,
 * and it dims a disabled button until it can hardly be read.
 */
export function Button(props: ComponentProps<typeof KitButton>) {
  return <KitButton fontFamily="body" {...props} {...(props.disabled && { opacity: 0.5 })} />;
}
