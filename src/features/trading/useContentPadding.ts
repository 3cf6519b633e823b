import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';

/** The margins of a scrolling page or list. Side by side, since a list in the browser reads no shorthands. */
export function useContentPadding() {
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = getBottomSafeAreaPadding({ bottomInset: bottom });
  return { paddingTop: 16, paddingLeft: 16, paddingRight: 16, paddingBottom };
}
