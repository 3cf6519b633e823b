import { useEffect, useEffectEvent } from 'react';
import { BackHandler, Platform } from 'react-native';

/** Makes the phone's back button close an open sheet instead of leaving the screen below it. */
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
