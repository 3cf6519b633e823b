import { Button, Select } from 'tamagui';

/**
 * Puts the app's typeface on the kit's own texts. They name none: in a browser they take over the page's, but a phone
 * would draw them in its own.
 */
export function applyTypeface(): void {
  for (const { staticConfig } of [Button.Text, Select.ItemText, Select.Value]) {
    staticConfig.defaultProps = { ...staticConfig.defaultProps, fontFamily: 'body' };
  }
}
