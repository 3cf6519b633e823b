/*
 * Shows the upcoming page on a profile route and sets the right side of its header: a settings
 * button on the signed-in user's own profile, nothing on other people's.
 */
import { Stack, useLocalSearchParams } from 'expo-router';
import Settings from 'lucide-react-native/icons/settings';
import { Button, useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStore } from '@/core/session/authStore';
import { playSelectionHaptic } from '@/platform/haptics';
import { UpcomingPage } from './UpcomingPage';

/** Holds the place of a collector's profile. One's own is the only way to the settings, and so to Logout. */
export function UpcomingProfilePage() {
  const { userId } = useLocalSearchParams();
  // The comparison is made inside the selector, so the page redraws when the answer flips and not
  // whenever another part of the user changes.
  const isOwn = useAuthStore((state) => state.user?.id === userId);

  return (
    <>
      <Stack.Screen options={{ headerRight: isOwn ? () => <SettingsButton /> : undefined }} />
      <UpcomingPage />
    </>
  );
}

/**
 * A component of its own, so its hooks run only where the button is shown.
 */
function SettingsButton() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const color = useTheme().color.val;

  // The haptic isn't waited for; the navigation follows at once.
  const openSettings = () => {
    playSelectionHaptic();
    navigate(routes.settings());
  };

  return (
    <Button
      circular
      variant="quiet"
      aria-label={t('a11y.openSettings')}
      icon={<Settings size={22} color={color} />}
      onPress={openSettings}
    />
  );
}
