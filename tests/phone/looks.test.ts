/*
 * Opens the component gallery in the app and searches the rendered tree for styles that a phone
 * treats differently from a browser. listFaults walks the tree and yields a sentence for each
 * fault, and the test expects none. No service is started for it.
 */
import { StyleSheet, type TextStyle } from 'react-native';
import type { JsonNode } from 'test-renderer';
import { endApp, startApp } from './phone';

// Compiling the app takes its time when nothing has done it before.
beforeAll(() => startApp(), 300_000);
afterAll(endApp);

const LOGICAL_EDGES = [
  ['paddingStart', 'paddingLeft'],
  ['paddingEnd', 'paddingRight'],
  ['marginStart', 'marginLeft'],
  ['marginEnd', 'marginRight'],
] as const;

/** What looks right in a browser and wrong on a phone. */
function* listFaults(node: JsonNode, label = '', isInText = false): Iterable<string> {
  if (typeof node === 'string') return;
  const { type, props, children } = node;
  // Falls back from the label to the node's own text and then to the parent's name, so that a
  // fault can be located.
  const name = String(props['aria-label'] ?? children.find((child) => typeof child === 'string') ?? label);
  const style: TextStyle = StyleSheet.flatten(props.style) ?? {};

  const isText = type === 'Text';
  // Nested text inherits the typeface, so only the outermost one must name it.
  if (isText && !isInText && !style.fontFamily) yield `"${name}" is in the phone's typeface`;
  if (isText && style.fontFamily && style.fontWeight) yield `"${name}" asks a font file for another weight`;
  for (const [winner, loser] of LOGICAL_EDGES) {
    // Equal values do no harm: paddingStart 8 beside paddingLeft 12 is a fault, 8 beside 8 is not.
    const isHidden = style[winner] !== undefined && style[loser] !== undefined && style[winner] !== style[loser];
    if (isHidden) yield `"${name}": ${winner} ${style[winner]} hides ${loser} ${style[loser]}`;
  }
  for (const child of children) yield* listFaults(child, name, isInText || isText);
}

test('every component looks on a phone as it does in a browser', async () => {
  const { screen } = await startApp('vellumtrove:///gallery');
  await screen.findByText('Text fields');
  expect([...listFaults(screen.toJSON()!)]).toEqual([]);
});
