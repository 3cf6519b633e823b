/*
 * Checks the frame size for a screen 400 wide.
 */
import { computePhotocardFrameSize } from './frameSize';

// At the default shares, 320 wide would need a height of 448; a screen of 800 allows 440, so the
// width shrinks to 440 × 5 / 7 = 314.29.
test.each([
  ['an unknown shape is bound by the height', { screenHeight: 800 }, 314.29, 440],
  ['or, on a taller screen, by the width', { screenHeight: 900 }, 320, 448],
  ['a card in landscape keeps its shape', { screenHeight: 800, imageWidth: 1000, imageHeight: 500 }, 320, 160],
  ['a size of 0 is no shape', { screenHeight: 900, imageWidth: 1000, imageHeight: 0 }, 320, 448],
  ['the caller may give it less room', { screenHeight: 900, maxWidthRatio: 0.25 }, 100, 140],
])('%s', (_name, room, width, height) => {
  expect(computePhotocardFrameSize({ screenWidth: 400, ...room })).toEqual({
    width: expect.closeTo(width),
    height: expect.closeTo(height),
  });
});
