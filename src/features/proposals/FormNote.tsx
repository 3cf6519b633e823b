/*
 * Text styles for forms; the hint and the alert both extend `FormNote`, overriding parts of it.
 */
import { SizableText, styled } from 'tamagui';

export const FormNote = styled(SizableText, { size: '3', lineHeight: '20px', color: 'textMuted' });

export const FormHint = styled(FormNote, { size: '2', lineHeight: '18px' });

export const FormAlert = styled(FormNote, { role: 'alert', color: 'danger' });
