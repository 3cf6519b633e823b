import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Whether the system asks for less motion. True until the system has answered, so nothing moves by mistake. */
export function useReduceMotionPreference(): boolean {
  const [isReduced, setIsReduced] = useState(true);

  useEffect(() => {
    let isShown = true;
    async function readPreference() {
      const answer = await AccessibilityInfo.isReduceMotionEnabled();
      if (isShown) setIsReduced(answer);
    }
    // Without an answer nothing moves.
    readPreference().catch(() => {});
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setIsReduced);
    return () => {
      isShown = false;
      subscription.remove();
    };
  }, []);

  return isReduced;
}
