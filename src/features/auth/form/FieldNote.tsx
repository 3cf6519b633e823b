import { SizableText } from 'tamagui';

interface FieldNoteProps {
  /** What there is to say about the text in the field, if anything. */
  children: string | null;
  color?: 'textMuted' | 'success' | 'danger';
  /** How long the longest note becomes. */
  lines?: number;
}

const LINE_HEIGHT = 16;

/**
 * The note below a text field. It keeps its room while it has nothing to say: the form doesn't jump while somebody
 * types, and screen readers know the place where the words will appear.
 */
export const FieldNote = ({ children, color = 'textMuted', lines = 1 }: FieldNoteProps) => (
  <SizableText
    role="status"
    aria-live="polite"
    minH={lines * LINE_HEIGHT}
    px="1"
    fontSize="2"
    lineHeight={`${LINE_HEIGHT}px`}
    color={color}
  >
    {children}
  </SizableText>
);
