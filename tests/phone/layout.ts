import { StyleSheet, type ViewStyle } from 'react-native';
import type { TestInstance } from 'test-renderer';

type Size = { width: number; height: number };

const ROW_HEIGHT = 100;

/** Nothing is measured here: a view is as large as its style says, else as wide as the window and as high as a row. */
function guessSize({ type, props }: TestInstance, window: Size): Size {
  const { width, height, flex }: ViewStyle = StyleSheet.flatten(props.style) ?? {};
  const fillsWindow = type === 'RCTScrollView' || flex === 1;
  return {
    width: typeof width === 'number' ? width : window.width,
    height: typeof height === 'number' ? height : fillsWindow ? window.height : ROW_HEIGHT,
  };
}

/** Gives a function that sends each view its first `onLayout`. */
export function createLayout(window: Size) {
  const laidOut = new WeakSet<TestInstance>();
  return (container: TestInstance) => {
    for (const view of container.queryAll((node) => node.props.onLayout && !laidOut.has(node))) {
      laidOut.add(view);
      view.props.onLayout({ nativeEvent: { layout: { x: 0, y: 0, ...guessSize(view, window) } }, persist() {} });
    }
  };
}
