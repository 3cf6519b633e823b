/*
 * Splits the screen into a scroll view that takes the free space and a bar under it. The calling
 * page holds the form's state and hands down the label, the flags and the handler; nothing here
 * tracks validity or progress.
 */
import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, YStack } from 'tamagui';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface SaveAction {
  label: string;
  isEnabled: boolean;
  /**
   * Blocks the button like a false `isEnabled`, and puts a spinner in place of the label, which
   * `aria-label` still names.
   */
  isSaving: boolean;
  onPress: () => void;
}

/**
 * Nothing ties this to the bar's real height, which follows from its padding, its button and the
 * inset, so change them together.
 */
const BAR_HEIGHT = 72;

/** A scrolling form whose one button stays in sight below it, and above the keyboard. Without `save` there is none. */
export function SettingsForm({ save, children }: { save?: SaveAction; children: ReactNode }) {
  return (
    <YStack flex={1} bg="background">
      <FormScrollView barHeight={BAR_HEIGHT} style={{ flex: 1 }}>
        <YStack gap="4" p="4">
          {children}
        </YStack>
      </FormScrollView>
      {save && <SaveBar {...save} />}
    </YStack>
  );
}

function SaveBar({ label, isEnabled, isSaving, onPress }: SaveAction) {
  // Added to the padding under the button: an inset of 34 gives 46.
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard>
      <YStack px="4" pt={12} pb={bottom + 12} bg="background" borderTopWidth={1} borderColor="borderMuted">
        <Button
          theme="active"
          size="lg"
          aria-label={label}
          aria-busy={isSaving}
          disabled={!isEnabled || isSaving}
          opacity={isEnabled && !isSaving ? 1 : 0.5}
          onPress={onPress}
        >
          {isSaving ? <AppSpinner color="color" aria-hidden /> : label}
        </Button>
      </YStack>
    </AboveKeyboard>
  );
}
