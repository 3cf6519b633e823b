import { SizableText, styled } from 'tamagui';

/** A quiet sentence that explains a control or a state. */
export const Note = styled(SizableText, { size: '3', lineHeight: '20px', color: 'textMuted' });
