import { StyleSheet, type ViewStyle } from 'react-native';
import type { TestInstance } from 'test-renderer';

type Size = { width: number; height: number };

const ROW_HEIGHT = 100;

/** The app draws behind both. Their odd fractions show in every distance that makes room for them. */
export const SYSTEM_BARS = { top: 24.125, bottom: 48.375, left: 0, right: 0 };

/** Nothing is measured here: a view is as large as its style says, else as wide as the window and as high as a row. */
function guessSize({ type, props }: TestInstance, window: Size): Size {
  const { width, height, flex }: ViewStyle = StyleSheet.flatten(props.style) ?? {};
  const fillsWindow = type === 'RCTScrollView' || flex === 1;
  return {
    width: typeof width === 'number' ? width : window.width,
    height: typeof height === 'number' ? height : fillsWindow ? window.height : ROW_HEIGHT,
  };
}

/** Gives a function that sends each view its first `onLayout`, and the app the size of the system's bars. */
export function createLayout(window: Size) {
  const laidOut = new WeakSet<TestInstance>();
  return (container: TestInstance) => {
    for (const provider of container.queryAll((node) => node.props.onInsetsChange && !laidOut.has(node))) {
      laidOut.add(provider);
      provider.props.onInsetsChange({ nativeEvent: { insets: SYSTEM_BARS, frame: { x: 0, y: 0, ...window } } });
    }
    for (const view of container.queryAll((node) => node.props.onLayout && !laidOut.has(node))) {
      laidOut.add(view);
      view.props.onLayout({ nativeEvent: { layout: { x: 0, y: 0, ...guessSize(view, window) } }, persist() {} });
    }
  };
}
