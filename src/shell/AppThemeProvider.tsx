import type { ReactNode } from 'react';
import { Theme } from 'tamagui';
import { useThemeStore } from '@/ui/theme/themeStore';

export function AppThemeProvider({ children }: { children: ReactNode }) {
  const mode = useThemeStore((state) => state.mode);
  const colorScheme = useThemeStore((state) => state.colorScheme);
  // Without `forceClassName`, the first change between light and dark would mount the whole app anew in the browser.
  return (
    <Theme forceClassName name={`${mode}_${colorScheme}`}>
      {children}
    </Theme>
  );
}
