import type { ReactNode } from 'react';
import { TamaguiProvider } from 'tamagui';
import { config } from '@/ui/theme/config';
import { useThemeStore } from '@/ui/theme/themeStore';

export function AppThemeProvider({ children }: { children: ReactNode }) {
  const mode = useThemeStore((state) => state.mode);
  const colorScheme = useThemeStore((state) => state.colorScheme);
  return (
    <TamaguiProvider config={config} defaultTheme={`${mode}_${colorScheme}`}>
      {children}
    </TamaguiProvider>
  );
}
