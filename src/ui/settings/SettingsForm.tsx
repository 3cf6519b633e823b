import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { FormAlert } from '@/ui/forms/FormAlert';
import { MainButton } from '@/ui/forms/MainButton';

interface SaveAction {
  label: string;
  isEnabled: boolean;
  isSaving: boolean;
  onPress: () => void;
  /** Why the last save failed; it stands above the button. */
  failure?: string;
}

const BAR_HEIGHT = 72;

/** A scrolling form whose one button stays in sight below it, and above the keyboard. Without `save` there is none. */
export function SettingsForm({ save, children }: { save?: SaveAction; children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <YStack flex={1} pb={save ? 0 : bottom} bg="background">
      <FormScrollView extraRoom={BAR_HEIGHT} style={{ flex: 1 }}>
        <YStack gap="4" p="4">
          {children}
        </YStack>
      </FormScrollView>
      {save && <SaveBar {...save} />}
    </YStack>
  );
}

function SaveBar({ label, isEnabled, isSaving, onPress, failure }: SaveAction) {
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard>
      <YStack gap="2" px="4" pt={12} pb={bottom + 12} bg="background" borderTopWidth={1} borderColor="borderMuted">
        {failure ? <FormAlert text="center">{failure}</FormAlert> : null}
        <MainButton disabled={!isEnabled} isBusy={isSaving} onPress={onPress}>
          {label}
        </MainButton>
      </YStack>
    </AboveKeyboard>
  );
}
