/** As high as Android's own bar. */
export const HEADER_HEIGHT = 56;
export const HEADER_TITLE_SIZE = 17;
/** With it, the icon of a button at either end stands on the page's side margin. */
export const HEADER_INSET = 4;
/** The room for one button, which a long title leaves free at both ends. */
export const HEADER_END_WIDTH = HEADER_INSET + 44;

/** The screen options that make the router's header look like `ScreenHeader`. Height and containers count in the browser only. */
export const stackHeaderLook = {
  headerTitleAlign: 'center',
  headerTitleStyle: { fontSize: HEADER_TITLE_SIZE },
  headerStyle: { height: HEADER_HEIGHT, backgroundColor: undefined },
  headerTitleContainerStyle: { flexShrink: 1, marginHorizontal: 0 },
  headerLeftContainerStyle: { minWidth: HEADER_END_WIDTH, paddingLeft: HEADER_INSET },
  headerRightContainerStyle: { minWidth: HEADER_END_WIDTH, paddingRight: HEADER_INSET },
} as const;
