import { SizableText, styled } from 'tamagui';

/** The name above a field, or above a group of choices. */
export const FieldLabel = styled(SizableText, { size: '4', lineHeight: '20px', fontWeight: '600' });
