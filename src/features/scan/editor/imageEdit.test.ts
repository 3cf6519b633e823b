/*
 * Pins down the geometry of crop edits and the size of their export. The edits start from plain
 * rectangles, so that expected corners and pixels can be worked out by hand, and the export runs
 * against a renderer that only echoes the size it is given.
 */
import { cropTo, rectangle } from './edits.testing';
import { exportImageEdit, type ImageRenderer } from './exportImageEdit';
import { createImageEdit, getEditOutputSize, moveCorner, rotateImageEdit, validateImageEdit } from './imageEdit';

test('a quarter turn takes the corners along, and four come back to the start', () => {
  // A turn maps (x, y) to (1 - y, x), so the bottom left (0.125, 0.875) becomes the top left
  // (0.125, 0.125). Eighths are exact in binary, which lets toEqual compare without a tolerance.
  const edit = { ...cropTo(rectangle(0.125, 0.25, 0.5, 0.875)), aspectRatio: 2 };
  const turned = rotateImageEdit(edit);
  expect(turned).toEqual({ corners: rectangle(0.125, 0.125, 0.75, 0.5), rotation: 90, aspectRatio: 0.5 });
  expect(rotateImageEdit(rotateImageEdit(rotateImageEdit(turned)))).toEqual(edit);
});

test.each([
  ['counter-clockwise', cropTo(rectangle(1, 0, 0, 1))],
  ['beyond the photo', cropTo(rectangle(0, 0, 1.001, 1))],
  ['flat', cropTo(rectangle(0, 0.5, 1, 0.5))],
  ['without a shape', { ...createImageEdit(), aspectRatio: 0 }],
])('an outline that is %s is not valid', (_, edit) => {
  expect(validateImageEdit(edit)).toBe(false);
});

// Corner 0 has to stay on its side of the diagonal between its neighbours, where x + y is 1. The
// point (0.6, 0.6) sums to 1.2 and is refused; (0.8, 0.2) lies on a neighbour and leaves an edge
// without length.
test.each([
  ['stops at the border', { x: -0.3, y: 0.1 }, { x: 0, y: 0.1 }],
  ['may not dent the outline', { x: 0.6, y: 0.6 }, undefined],
  ['may not cross it', { x: 0.9, y: 0.5 }, undefined],
  ['may not meet its neighbour', { x: 0.8, y: 0.2 }, undefined],
])('a moved corner %s', (_, to, expected) => {
  expect(moveCorner(cropTo(rectangle(0.2, 0.2, 0.8, 0.8)), 0, to)?.corners[0]).toEqual(expected);
});

test('the result is as wide as the longer of two edges, in the turned photo', () => {
  const narrowAtTop = moveCorner(createImageEdit(), 1, { x: 0.8, y: 0 })!;
  // The top edge shrinks to 800 pixels while the bottom one keeps 1000, and the longer one counts.
  expect(getEditOutputSize({ width: 1000, height: 1500 }, narrowAtTop).width).toBe(1000);
  expect(getEditOutputSize({ width: 1000, height: 1500 }, rotateImageEdit(createImageEdit()))).toEqual({
    width: 1500,
    height: 1000,
  });
});

describe('an export', () => {
  const renderer: ImageRenderer = { render: async (_source, _edit, size) => ({ uri: 'crop', ...size }) };
  const exportWhole = (width: number, height: number) =>
    exportImageEdit({ uri: 'photo', width, height }, createImageEdit(), renderer);

  // 4000 x 1000 is scaled by 0.5625, and the height of 562.5 rounds up to 563. 600 x 1 passes
  // because the minimum of 600 applies to the longest side alone.
  test.each([
    [3000, 2000, 2250, 1500],
    [4000, 1000, 2250, 563],
    [2000, 1800, 1667, 1500],
    [1000, 1500, 1000, 1500],
    [600, 1, 600, 1],
  ])('of %d x %d is rendered at %d x %d', async (fromWidth, fromHeight, width, height) => {
    expect(await exportWhole(fromWidth, fromHeight)).toMatchObject({ width, height });
  });

  test('under 600 pixels is refused', () => expect(exportWhole(599, 400)).rejects.toThrow('Crop is too small'));
});
