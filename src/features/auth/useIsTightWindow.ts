import { useWindowDimensions } from 'react-native';

/** Whether the window is so small that the sign-in screens draw closer together. */
export function useIsTightWindow(): boolean {
  const { width, height } = useWindowDimensions();
  return height < 760 || width < 380;
}
