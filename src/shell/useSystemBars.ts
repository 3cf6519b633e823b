import { useEffect } from 'react';
import { useTheme } from 'tamagui';
import { captureMobileException } from '@/core/errors/capture';
import { setStatusBarStyle, setSystemBackground } from '@/platform/system-bars';
import { useThemeStore } from '@/ui/theme/themeStore';

/** Keeps the status bar readable and the colour behind the app's views equal to the theme's background. */
export function useSystemBars() {
  const mode = useThemeStore((state) => state.mode);
  const background = useTheme().background.val;

  useEffect(() => {
    // The next frame is the first that shows the new theme.
    const frame = requestAnimationFrame(() => {
      setStatusBarStyle(mode === 'dark' ? 'light' : 'dark');
      setSystemBackground(background).catch((error: unknown) =>
        captureMobileException(error, { operation: 'AppProviders.SystemUI' }),
      );
    });
    return () => cancelAnimationFrame(frame);
  }, [mode, background]);
}
