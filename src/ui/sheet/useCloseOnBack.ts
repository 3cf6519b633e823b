import { useEffect, useEffectEvent } from 'react';
import { BackHandler, Platform } from 'react-native';
import { isSheetOpen } from './useCloseWithScreen';

/** Makes the phone's back button close an open sheet. Of several, the one that opened last closes. */
export function useCloseOnBack(open: boolean, close: () => void): void {
  useBackButton(open, () => {
    close();
    return true;
  });
}

/**
 * Makes the phone's back button leave an editor within a screen instead of the screen. Any sheet above it closes first,
 * even one that opened before the editor took input again. It counts as open only while its screen has the focus.
 */
export function useCloseEditorOnBack(open: boolean, close: () => void): void {
  useBackButton(open, () => {
    if (isSheetOpen()) return false;
    close();
    return true;
  });
}

/** `handle` tells whether the press was meant for it; if not, whatever opened earlier is asked. */
function useBackButton(open: boolean, handle: () => boolean): void {
  const handlePress = useEffectEvent(handle);

  useEffect(() => {
    if (!open || Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handlePress());
    return () => subscription.remove();
  }, [open]);
}
