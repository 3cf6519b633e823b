import { useEffect, useEffectEvent } from 'react';
import { BackHandler, Platform } from 'react-native';

/**
 * Makes the phone's back button close an open sheet or editor instead of leaving the screen below it. Of several, the
 * one that opened last closes. What lies within a screen counts as open only while that screen has the focus.
 */
export function useCloseOnBack(open: boolean, close: () => void): void {
  const closeSheet = useEffectEvent(close);

  useEffect(() => {
    if (!open || Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      closeSheet();
      return true;
    });
    return () => subscription.remove();
  }, [open]);
}
