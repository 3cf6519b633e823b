import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '@/platform/keyboard';

/**
 * The room below the footer of a list with text fields: the system's bar, or the keyboard while that is up. The list
 * shrinks by it, so its last rows and the footer's buttons stay within reach.
 */
export const useFooterInset = (): number => Math.max(useSafeAreaInsets().bottom, useKeyboardHeight());
