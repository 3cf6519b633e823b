import { AppState } from 'react-native';

/** Calls back at each return to the app, perhaps from the system's settings. Gives the function that ends that. */
export function onForeground(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener();
  });
  return () => subscription.remove();
}
