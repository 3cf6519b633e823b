// First of all: texts can be looked up and failures reported from the first frame.
import '@/core/i18n/i18n';
import { LogBox } from 'react-native';
import { captureStartupException } from '@/core/errors/startup';
import { crashReporter } from '@/platform/crash-reporter';
import { useAppFonts } from '@/platform/fonts';
import { holdSplash } from '@/platform/splash';
import { RootProviders } from './RootProviders';
import { ScreenErrorBoundary } from './ScreenErrorBoundary';

if (__DEV__) LogBox.ignoreLogs(['Failed to save codable to cache']);
holdSplash().catch((error: unknown) => captureStartupException(error, 'splash.prevent-auto-hide'));

/** Holds for the screens of every layout below. */
export const unstable_settings = { screenErrorBoundary: ScreenErrorBoundary };

function App() {
  const { loaded } = useAppFonts();
  return <RootProviders fontsLoaded={loaded} />;
}

export const RootLayout = crashReporter.wrapRoot(App);
