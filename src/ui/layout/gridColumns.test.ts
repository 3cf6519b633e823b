import { getAdaptiveGridColumns } from './gridColumns';

test.each([
  [360, 3],
  [719, 3],
  [720, 4],
  [1080, 6],
  [4000, 6],
  [0, 3],
  [Number.NaN, 3],
])('a width of %d gives %i columns', (width, columns) => {
  expect(getAdaptiveGridColumns(width, { minColumns: 3, maxColumns: 6, minColumnWidth: 180 })).toBe(columns);
});
