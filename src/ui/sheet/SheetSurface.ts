import { Sheet, styled } from 'tamagui';

/** What a sheet's content lies on. Its upper edge shows on a dark page too, where a shadow alone would not. */
export const SheetSurface = styled(Sheet.Background, {
  borderTopWidth: 1,
  borderColor: 'borderMuted',
  boxShadow: '0 -4px 24px shadowColor',
});
