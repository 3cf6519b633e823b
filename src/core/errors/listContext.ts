import { crashReporter } from '@/platform/crash-reporter';

type NativeListContext = {
  screen: string;
  listType: string;
  itemCount: number;
  layout: string;
  columnCount?: number;
};

let installed: NativeListContext | undefined;

const toCount = (value: number) => Math.max(0, Math.trunc(value));

/**
 * Tells the crash reporter which list a screen shows. Screens install their context when they gain focus and call the
 * remover that they get when they lose it; by then another screen may have installed its own, which stays.
 */
export function installNativeListContext(context: NativeListContext): () => void {
  installed = context;
  crashReporter.setTags({ 'native_list.screen': context.screen, 'native_list.type': context.listType });
  crashReporter.setContext('native_list', {
    item_count: toCount(context.itemCount),
    layout: context.layout,
    ...(context.columnCount === undefined ? {} : { column_count: toCount(context.columnCount) }),
  });
  return () => {
    if (installed !== context) return;
    installed = undefined;
    crashReporter.setTags({ 'native_list.screen': 'none', 'native_list.type': 'none' });
    crashReporter.setContext('native_list', null);
  };
}

/** Notes what the user did in a list ("refresh", "load_more"), if that list is the one on screen. */
export function recordNativeListAction(screen: string, action: string): void {
  if (installed?.screen !== screen) return;
  crashReporter.addBreadcrumb({ category: 'native-list', data: { screen }, level: 'info', message: action });
}
