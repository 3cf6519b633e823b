import { useEffect } from 'react';
import { AppState } from 'react-native';
import { discoveryStore } from './discoveryStore';

/** Ends the quiet first session of a new account once the app has been left and opened again. Mounted once. */
export function useDiscoverySessionLifecycle(): void {
  useEffect(() => {
    let wasInBackground = false;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') wasInBackground = true;
      if (state !== 'active' || !wasInBackground) return;
      wasInBackground = false;
      discoveryStore.getState().endFirstSession();
    });
    return () => subscription.remove();
  }, []);
}
