import type { ComponentProps } from 'react';
import { styled, TextArea } from 'tamagui';
import { formControlStyle } from './formControlStyle';

const StyledTextArea = styled(TextArea, {
  ...formControlStyle,
  size: false, // as in AppInput
  fontSize: '5',
  py: '2-5',
  resize: 'web:none',
  placeholderTextColor: 'textPlaceholder',
});

/** The app's text field of several lines. Whatever the caller sets wins over the shared look. */
export function AppTextArea(props: ComponentProps<typeof StyledTextArea>) {
  return <StyledTextArea opacity={props.disabled ? 0.5 : 1} {...props} />;
}
