import type { ComponentProps } from 'react';
import { SizableText } from 'tamagui';

/** A quiet sentence: a hint, or why there is nothing to show. With `isError`, a failure that is announced. */
export function GoalNote({ isError, ...props }: ComponentProps<typeof SizableText> & { isError?: boolean }) {
  return (
    <SizableText
      role={isError ? 'alert' : undefined}
      size="4"
      lineHeight="20px"
      color={isError ? 'danger' : 'textMuted'}
      {...props}
    />
  );
}
