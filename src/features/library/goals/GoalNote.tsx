import type { ComponentProps } from 'react';
import { Note } from '@/ui/text/Note';

/** A quiet sentence: a hint, or why there is nothing to show. With `isError`, a failure that is announced. */
export function GoalNote({ isError, ...props }: ComponentProps<typeof Note> & { isError?: boolean }) {
  return <Note role={isError ? 'alert' : undefined} color={isError ? 'danger' : 'textMuted'} {...props} />;
}
