/*
 * Pins the numbers of the three drag rules at and around their limits, without rendering a sheet
 * or running a gesture.
 */
import { getBackdropOpacity, getFrameOffset, isDismissedOnRelease } from './headerDrag';

// At -100 the pull gives -33000 / 655, about -50.4. However far the finger goes, the result stays
// short of the sheet's own height.
test('the frame follows the finger down and resists more and more upwards', () => {
  expect(getFrameOffset(120, 600)).toBe(120);
  expect(getFrameOffset(-100, 600)).toBeCloseTo(-50.4, 1);
  expect(getFrameOffset(-300, 600)).toBeCloseTo(-129.4, 1);
  expect(getFrameOffset(-100_000, 600)).toBeGreaterThan(-600);
});

// The distance needed is the smaller of 80 and a fifth of the height: 80 for 600, 60 for 300.
// Speed counts only below the rest position, and an upward flick doesn't undo a sufficient
// distance.
test.each([
  { offset: 50, velocity: 0, sheetHeight: 600, isDismissed: false },
  { offset: 81, velocity: 0, sheetHeight: 600, isDismissed: true },
  { offset: 61, velocity: 0, sheetHeight: 300, isDismissed: true },
  { offset: 30, velocity: 800, sheetHeight: 600, isDismissed: true },
  { offset: -30, velocity: 5000, sheetHeight: 600, isDismissed: false },
  { offset: 90, velocity: -800, sheetHeight: 600, isDismissed: true },
])('released at $offset with velocity $velocity on a height of $sheetHeight', (drag) => {
  expect(isDismissedOnRelease(drag.offset, drag.velocity, drag.sheetHeight)).toBe(drag.isDismissed);
});

// Halfway down, 300 of 600 leaves half of 0.5. Offsets of -50 and 900 are clamped to the ends.
test('the backdrop fades as the sheet leaves, and never beyond its ends', () => {
  expect([-50, 0, 300, 600, 900].map((offset) => getBackdropOpacity(offset, 600))).toEqual([0.5, 0.5, 0.25, 0, 0]);
});
