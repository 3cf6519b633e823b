import { useEffect, useState } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

// No browser tells whether a screen reader runs.
const canAsk = Platform.OS !== 'web';

/** Whether the system reads the screen aloud. True until it has answered, so that nothing runs away from a listener. */
export function useScreenReader(): boolean {
  const [isOn, setIsOn] = useState(canAsk);

  useEffect(() => {
    if (!canAsk) return;
    let isShown = true;
    const accept = (answer: boolean) => {
      if (isShown) setIsOn(answer);
    };
    AccessibilityInfo.isScreenReaderEnabled().then(accept, () => {});
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setIsOn);
    return () => {
      isShown = false;
      subscription.remove();
    };
  }, []);

  return isOn;
}
