/*
 * A `Note` with a fixed small size and line height.
 */
import { styled } from 'tamagui';
import { Note } from '@/ui/text/Note';

export const FormHint = styled(Note, { size: '2', lineHeight: '18px' });
