import { useEffect, useEffectEvent } from 'react';
import { Platform } from 'react-native';
import { onBackButton } from '@/platform/back-button';
import { isSheetOpen } from './useCloseWithScreen';

/** Makes the Back button close an open sheet. Of several, the one that opened last closes. */
export function useCloseOnBack(open: boolean, close: () => void): void {
  useBackButton(open, () => {
    close();
    return true;
  });
}

/**
 * Makes the phone's Back button leave an editor within a screen instead of the screen. Any sheet above it closes first,
 * even one that opened before the editor took input again. It counts as open only while its screen has the focus.
 */
export function useCloseEditorOnBack(open: boolean, close: () => void): void {
  useBackButton(open && Platform.OS !== 'web', () => {
    if (isSheetOpen()) return false;
    close();
    return true;
  });
}

/** `handle` tells whether the press was meant for it; if not, whatever opened earlier is asked. */
function useBackButton(open: boolean, handle: () => boolean): void {
  const handlePress = useEffectEvent(handle);
  useEffect(() => (open ? onBackButton(() => handlePress()) : undefined), [open]);
}
