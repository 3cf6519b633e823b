/*
 * Checks the sheet's measures on one phone, whose highest sheet is 800 - 30 - 24 = 746.
 */
import { getSheetSize } from './sheetSize';

const phone = { screenHeight: 800, insets: { top: 30, bottom: 20 } };

// A keyboard of 300 covers the inset of 20, so the sheet grows by 280: 400 becomes 680, while 680
// would become 960 and stops at 746.
test.each([
  { name: 'without a keyboard', percent: 50, keyboardHeight: 0, height: 400, bottomPadding: 36 },
  {
    name: 'a low sheet keeps its room above the keyboard',
    percent: 50,
    keyboardHeight: 300,
    height: 680,
    bottomPadding: 316,
  },
  { name: 'a tall one stops below the status bar', percent: 85, keyboardHeight: 300, height: 746, bottomPadding: 316 },
  { name: 'by content', percent: undefined, keyboardHeight: 300, height: undefined, bottomPadding: 316 },
])('$name', ({ percent, keyboardHeight, height, bottomPadding }) => {
  expect(getSheetSize({ ...phone, keyboardHeight }, percent)).toMatchObject({ height, bottomPadding, maxHeight: 746 });
});
