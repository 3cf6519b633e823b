import { HEADER_INSET } from './headerLook';

/**
 * The screen options of a header with several buttons at its end, which leave a centred title no room.
 * The two styles are for the browser's header: it reckons with one button, and lets a long title run under the others.
 */
export const titleBesideButtons = {
  headerTitleAlign: 'left',
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto', paddingRight: HEADER_INSET },
} as const;
