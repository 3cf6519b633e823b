import { useScreenSize } from '@/ui/layout/useScreenSize';

/** Whether the window is so small that the sign-in screens draw closer together. */
export function useIsTightWindow(): boolean {
  const { width, height } = useScreenSize();
  return height < 760 || width < 380;
}
