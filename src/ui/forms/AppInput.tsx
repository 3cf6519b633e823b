import type { ComponentProps } from 'react';
import { Input, styled } from 'tamagui';
import { formControlStyle } from './formControlStyle';

const StyledInput = styled(Input, {
  ...formControlStyle,
  // The kit's sizes pad the start and the end, which on the phone win over the left and right of a caller.
  size: false,
  fontSize: '5',
  placeholderTextColor: 'textPlaceholder',
});

type AppInputProps = Omit<ComponentProps<typeof StyledInput>, 'multiline' | 'numberOfLines' | 'rows'>;

/** The app's single-line text field; for more lines there is `AppTextArea`. Whatever the caller sets wins over the shared look. */
export function AppInput({ type, ...props }: AppInputProps) {
  return (
    <StyledInput
      opacity={props.disabled ? 0.5 : 1}
      {...props}
      // The browser knows secret fields by their type only.
      type={props.secureTextEntry ? 'password' : type}
    />
  );
}
