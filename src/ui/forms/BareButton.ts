import { styled } from 'tamagui';
import { ButtonFrame } from 'tamagui/unstyled';

/**
 * A button without a look of its own, for rows, chips and icons that are pressed.
 * It answers to touch, keyboard and screen readers, and dims while it is pressed.
 */
export const BareButton = styled(ButtonFrame, {
  borderWidth: 0,
  padding: 0,
  backgroundColor: 'transparent',
  cursor: 'web:pointer',
  opacity: 'press:0.7',
  outlineColor: 'focus-visible:outlineColor',
  outlineStyle: 'focus-visible:solid',
  outlineWidth: 'focus-visible:2px',
  variants: {
    disabled: {
      true: { opacity: 0.5 },
    },
  } as const,
});
