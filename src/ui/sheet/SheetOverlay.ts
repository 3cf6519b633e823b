import { Sheet, styled } from 'tamagui';

/** Dims what lies below a sheet; a press on it closes the sheet. */
export const SheetOverlay = styled(Sheet.Overlay, {
  transition: 'quick',
  backgroundColor: 'black',
  opacity: '0.4 enter:0 exit:0',
});
