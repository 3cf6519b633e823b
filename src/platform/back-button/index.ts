import { BackHandler } from 'react-native';
import type { OnBackButton } from './types';

export const onBackButton: OnBackButton = (handle) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handle);
  return () => subscription.remove();
};
