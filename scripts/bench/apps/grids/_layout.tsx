import '@/core/i18n/i18n';
import { Slot } from 'expo-router';
import { useEffect } from 'react';
import { useAppFonts } from '@/platform/fonts';
import { releaseSplash } from '@/platform/splash';
import { RootProviders } from '@/shell/RootProviders';

/** The app without its screens: both grids stand in the same providers, with the collector's real statuses. */
export default function GridsApp() {
  useEffect(() => void releaseSplash(), []);
  return (
    <RootProviders fontsLoaded={useAppFonts().loaded}>
      <Slot />
    </RootProviders>
  );
}
