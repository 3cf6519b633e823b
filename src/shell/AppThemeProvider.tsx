import type { ReactNode } from 'react';
import { Theme } from 'tamagui';
import { useThemeStore } from '@/ui/theme/themeStore';

export function AppThemeProvider({ children }: { children: ReactNode }) {
  const mode = useThemeStore((state) => state.mode);
  const colorScheme = useThemeStore((state) => state.colorScheme);
  return <Theme name={`${mode}_${colorScheme}`}>{children}</Theme>;
}
