import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/** Whether the app is the one in front. */
export function useIsForeground(): boolean {
  const [state, setState] = useState(AppState.currentState);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', setState);
    return () => subscription.remove();
  }, []);
  return state === 'active';
}
