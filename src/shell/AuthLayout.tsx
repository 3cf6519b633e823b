import { Stack } from 'expo-router';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ScreenQueries } from '@/core/query/ScreenQueries';
import { AuthBackdrop } from '@/features/auth/form/AuthBackdrop';
import { useOpenNewAccount } from '@/features/auth/onboarding/newAccountReturn';
import { useGoalHeader } from '@/features/library/goals/detail/useGoalHeader';
import { stackHeaderLook } from '@/ui/header/headerLook';
import { BackButton } from '@/ui/layout/BackButton';
import { AccountWatchers } from './AccountWatchers';
import { useNavigationIntentObserver } from './navigation/useNavigationIntentObserver';
import { useRouteAnalytics } from './navigation/useRouteAnalytics';
import { overlayOptions, overlayScreens, selfTitledScreens, titledScreens } from './signedInScreens';

/** A link to a page deep in the app gets the tabs below it, so that Back leads home. */
export const unstable_settings = { anchor: '(tabs)' };

/** The signed-in part of the app: the tabs, and every page that is pushed over them. */
export function AuthLayout() {
  const { t } = useAppTranslation();
  const theme = useTheme();
  useRouteAnalytics();
  useNavigationIntentObserver();
  const isOpeningNewAccount = useOpenNewAccount();
  const getGoalHeader = useGoalHeader();

  return (
    <>
      <Stack
        screenLayout={({ children }) => <ScreenQueries>{children}</ScreenQueries>}
        screenOptions={{
          headerShown: false,
          headerLeft: () => <BackButton />,
          ...stackHeaderLook,
          contentStyle: { backgroundColor: theme.background.val },
        }}
      >
        <Stack.Screen name="(tabs)" />
        {Object.entries(titledScreens).map(([name, { titleKey, presentation }]) => (
          <Stack.Screen key={name} name={name} options={{ headerShown: true, title: t(titleKey), presentation }} />
        ))}
        <Stack.Screen
          name="goals/[id]"
          options={({ route }) => ({ headerShown: true, ...getGoalHeader(route.params) })}
        />
        {selfTitledScreens.map((name) => (
          <Stack.Screen key={name} name={name} options={{ headerShown: true, title: '' }} />
        ))}
        {overlayScreens.map((name) => (
          <Stack.Screen key={name} name={name} options={overlayOptions} />
        ))}
      </Stack>
      {isOpeningNewAccount ? <AuthBackdrop position="absolute" inset={0} /> : <AccountWatchers />}
    </>
  );
}
