/*
 * Walks the rendered tree and returns one sentence for each thing that suits a browser but not a
 * phone; an empty list means that nothing was found. Each view is checked for its styles and
 * props, and then the topmost sheet, modal or screen for the room it leaves to the system's bars.
 * Sentences that are alike, as from the rows of a list, are given once.
 */
import { StyleSheet, type TextStyle } from 'react-native';
import type { TestInstance } from 'test-renderer';
import { SYSTEM_BARS } from './layout';

const { default: KNOWN_STYLES } = jest.requireActual<{ default: Record<string, unknown> }>(
  'react-native/Libraries/Components/View/ReactNativeStyleAttributes',
);

/**
 * Units count at the end of a value, as in "12px" or "100dvh", functions at its start, and
 * keywords only as the whole value. "50%" and "flex" pass.
 */
const BROWSER_VALUE = /\d(px|r?em|d?v[hw])$|^(calc|var)\(|^(fixed|sticky|(fit|min|max)-content|inline.*|block|grid)$/;
/** The phone reads these as the browser writes them. */
const CSS_STYLES = new Set(['boxShadow', 'backgroundImage', 'transformOrigin']);

/** Reanimated takes these out before the phone sees them; its stand-in doesn't. */
const ANIMATED_STYLE = /^(animation|transition)[A-Z]/;

/**
 * On the phone the first of each pair wins over the second. Equal values do no harm and are not
 * reported.
 */
const LOGICAL_EDGES = [
  ['paddingStart', 'paddingLeft'],
  ['paddingEnd', 'paddingRight'],
  ['marginStart', 'marginLeft'],
  ['marginEnd', 'marginRight'],
] as const;

const getStyle = ({ props }: TestInstance): TextStyle => StyleSheet.flatten(props.style) ?? {};
const swallowsTaps = ({ type, props }: TestInstance) =>
  type === 'RCTScrollView' && props.keyboardShouldPersistTaps !== 'handled';
const isField = ({ type }: TestInstance) => type === 'TextInput';

function listAncestors({ parent }: TestInstance): TestInstance[] {
  return parent ? [parent, ...listAncestors(parent)] : [];
}

const getOwnName = ({ props, children }: TestInstance) =>
  props['aria-label'] ?? props.accessibilityLabel ?? children.find((child) => typeof child === 'string');

/**
 * Looks at the view itself, then inside it, then outwards from the nearest ancestor, so an unnamed
 * icon in a button labelled "Sort" is reported as "Sort".
 */
function getName(view: TestInstance): string {
  return [view, ...view.queryAll(getOwnName), ...listAncestors(view)].map(getOwnName).find(Boolean) ?? view.type;
}

function* listViewFaults(view: TestInstance): Iterable<string> {
  const style = getStyle(view);
  for (const [key, value] of Object.entries(style)) {
    if (value === undefined || ANIMATED_STYLE.test(key)) continue;
    const isForBrowser = typeof value === 'string' && BROWSER_VALUE.test(value) && !CSS_STYLES.has(key);
    if (isForBrowser || !(key in KNOWN_STYLES)) yield `has ${key}: ${value}, which only a browser reads`;
  }
  for (const [winner, loser] of LOGICAL_EDGES) {
    const isHidden = style[winner] !== undefined && style[loser] !== undefined && style[winner] !== style[loser];
    if (isHidden) yield `has ${winner} ${style[winner]}, which hides ${loser} ${style[loser]}`;
  }
  if (view.type === 'Text') {
    // A nested text inherits its typeface, so only the outermost one must name a font.
    const isNested = listAncestors(view).some(({ type }) => type === 'Text');
    if (!style.fontFamily && !isNested) yield "is in the phone's typeface";
    if (style.fontFamily && (style.fontWeight ?? 'normal') !== 'normal') yield 'asks a font file for another weight';
  }
  if ('aria-pressed' in view.props) yield 'is "pressed", which Android does not say';
  if (isField(view) && listAncestors(view).some(swallowsTaps)) yield 'lies where a tap only closes the keyboard';
}

const ROOM_STYLES = {
  top: ['paddingTop', 'marginTop', 'top'],
  bottom: ['paddingBottom', 'marginBottom', 'bottom'],
} as const;

/**
 * Compares only the fractions, since spacing may be added to a bar's height: for a bar of 24.25, a
 * padding of 40.25 counts and 40 does not. SYSTEM_BARS must keep fractions that ordinary spacing
 * lacks. A style that is not set gives NaN, which equals nothing.
 */
function makesRoom(surface: TestInstance, edge: keyof typeof ROOM_STYLES): boolean {
  return surface
    .queryAll(() => true, { includeSelf: true })
    .flatMap((view) => [getStyle(view), StyleSheet.flatten<TextStyle>(view.props.contentContainerStyle) ?? {}])
    .some((style) => ROOM_STYLES[edge].some((key) => Number(style[key]) % 1 === SYSTEM_BARS[edge] % 1));
}

const isHeader = (node: TestInstance | string) =>
  typeof node !== 'string' && node.type === 'RNSScreenStackHeaderConfig';

/** The system's bars for which the sheet, modal or screen on top makes no room. */
function listIgnoredBars(container: TestInstance): string[] {
  // The last match in the tree is taken for the one on top.
  const findLast = (test: (view: TestInstance) => boolean) => container.queryAll(test).at(-1);
  const sheet = findLast(({ props }) => props.role === 'dialog' && !props['aria-hidden']);
  if (sheet) return makesRoom(sheet, 'bottom') ? [] : ['bottom'];

  const surface = findLast(({ type }) => type === 'Modal') ?? findLast(({ children }) => children.some(isHeader))!;
  // A visible header already keeps the content clear of the top bar.
  const hasHeader = surface.queryAll(isHeader).some(({ props }) => !props.hidden);
  return (hasHeader ? (['bottom'] as const) : (['top', 'bottom'] as const)).filter((edge) => !makesRoom(surface, edge));
}

/** What is right in a browser and wrong on a phone, in all that is drawn. */
export function listScreenFaults(container: TestInstance): string[] {
  const faults = container
    .queryAll(() => true)
    .flatMap((view) => [...listViewFaults(view)].map((fault) => `"${getName(view)}" ${fault}`));
  return [...new Set(faults), ...listIgnoredBars(container).map((edge) => `lies under the system's ${edge} bar`)];
}
