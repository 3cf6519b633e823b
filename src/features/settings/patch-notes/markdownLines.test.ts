/*
 * Feeds single lines to the parser, near misses included: four hashes, or a dash without a space,
 * stay body text.
 */
import { parseMarkdownLines } from './markdownLines';

test.each([
  ['# Big', 'h1', 'Big'],
  ['## Medium', 'h2', 'Medium'],
  [' ### Small\r', 'h3', 'Small'],
  ['#### Too small', 'body', '#### Too small'],
  ['   * Indented', 'bullet', 'Indented'],
  ['-5 degrees', 'body', '-5 degrees'],
  ['  **as written**', 'body', '  **as written**'],
  [' \t', 'blank', ''],
])('%j is %s', (line, kind, text) => {
  expect(parseMarkdownLines(line)).toEqual([{ kind, text }]);
});
