import { styled } from 'tamagui';
import { Note } from '@/ui/text/Note';

/** Says why something in a form has failed. */
export const FormAlert = styled(Note, { role: 'alert', color: 'danger' });
