import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Portal, YStack } from 'tamagui';
import { useKeyboardHeight } from '../keyboard';
import { Toast } from './Toast';
import { useBottomClaims, useToastStack } from './toastStack';

/** Room for the tab bar, which lies above the system's own. */
const TAB_BAR_HEIGHT = 64;

/** Above every sheet and dialog: they too report what became of an action. */
const TOP_LAYER = 2_000_000_000;

/** Draws the toasts above the tab bar, or above the keyboard, in the colours of the theme around it. */
export function ToastHost() {
  const toasts = useToastStack((state) => state.toasts);
  const isAtTop = useBottomClaims((count) => count > 0);
  const insets = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  return (
    <Portal zIndex={TOP_LAYER}>
      <YStack
        // Always there, since screen readers announce what is added to a region that they know.
        role="status"
        pointerEvents="box-none"
        position="absolute"
        {...(isAtTop ? { t: insets.top + 12 } : { b: Math.max(keyboardHeight, insets.bottom + TAB_BAR_HEIGHT) + 12 })}
        l={0}
        r={0}
        px="3"
        gap="2"
        items="center"
      >
        {toasts.map((toast) => (
          <Toast key={toast.id} toast={toast} />
        ))}
      </YStack>
    </Portal>
  );
}
