import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type ColorTokens, Sheet, YStack } from 'tamagui';
import { useKeyboardHeight } from '@/platform/keyboard';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { getSheetSize } from './sheetSize';

interface SheetPanelProps {
  label: string;
  /** In percent of the screen; without it, the panel is as high as its content. */
  heightPercent?: number;
  /** For a list that scrolls on behind the system's bar and keeps that room at its own end. */
  reachesBottom?: boolean;
  backgroundColor?: ColorTokens;
  /** For a sheet that stays mounted below the screen's edge while closed, where a screen reader would find it. */
  hidden?: boolean;
  children: ReactNode;
}

/** What every sheet's content lies on: named, and clear of the system's bars and of the keyboard. */
export function SheetPanel({
  label,
  heightPercent,
  reachesBottom = false,
  backgroundColor = 'background',
  hidden = false,
  children,
}: SheetPanelProps) {
  const room = {
    screenHeight: useScreenSize().height,
    insets: useSafeAreaInsets(),
    keyboardHeight: useKeyboardHeight(),
  };
  const { height, maxHeight, keyboardPadding, bottomPadding } = getSheetSize(room, heightPercent);
  // Only in the browser does the kit name its sheet, and hide a closed one.
  const dialog =
    Platform.OS === 'web'
      ? {}
      : ({ role: 'dialog', 'aria-modal': true, 'aria-label': label, 'aria-hidden': hidden } as const);

  return (
    <Sheet.Container>
      <Sheet.Background
        backgroundColor={backgroundColor}
        // The upper edge shows on a dark page too, where a shadow alone would not.
        borderTopWidth={1}
        borderColor="borderMuted"
        boxShadow="0 -4px 24px shadowColor"
      />
      <YStack {...dialog} style={{ height, maxHeight, paddingBottom: reachesBottom ? keyboardPadding : bottomPadding }}>
        {children}
      </YStack>
    </Sheet.Container>
  );
}
