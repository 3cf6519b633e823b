/*
 * Lists the account's settings in sections, from the profile to the reset of the library. The page
 * takes the user from the auth store, shows the username and passes the id to the reset button.
 * The password row asks by itself whether a password can be changed, so waiting for the answer
 * holds up that row and not the page. Entries that can't be opened yet share a disabled row with a
 * badge.
 */
import Link from 'lucide-react-native/icons/link';
import Lock from 'lucide-react-native/icons/lock';
import Mail from 'lucide-react-native/icons/mail';
import Shield from 'lucide-react-native/icons/shield';
import User from 'lucide-react-native/icons/user';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStore } from '@/core/session/authStore';
import { SettingsListItem, type SettingsListItemProps } from '@/ui/settings/SettingsListItem';
import { SettingsGroup, SettingsSection } from '@/ui/settings/SettingsSection';
import { ResetLibraryButton } from './library-reset/ResetLibraryButton';
import { useCanChangePassword } from './password/queries';

/** The way to profile, username and password, and the reset of the library. */
export function AccountSettingsPage() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // The padding made from this stands after `p` in the markup, because the later of two
  // overlapping style props wins in Tamagui. An inset of 20 gives 44 at the bottom, and the other
  // sides keep the value of `p`.
  const insets = useSafeAreaInsets();
  const user = useAuthStore((state) => state.user);

  // The sections below read the username and the id without a check. The return stays behind the
  // hooks, so that their order holds when the user disappears between two renders.
  if (!user) return null;
  return (
    <ScrollView flex={1} bg="background">
      <YStack gap="5" p="4" pb={insets.bottom + 24}>
        <SettingsSection title={t('settings.account.sections.profile')}>
          <SettingsGroup>
            <SettingsListItem
              icon={User}
              title={t('settings.account.profile.title')}
              subtitle={t('settings.account.profile.subtitle')}
              onPress={() => navigate(routes.settingsAccountProfile())}
            />
            <SettingsListItem
              icon={User}
              title={t('settings.account.username.title')}
              subtitle={`@${user.username ?? ''}`}
              onPress={() => navigate(routes.settingsAccountUsername())}
            />
          </SettingsGroup>
        </SettingsSection>

        <SettingsSection title={t('settings.account.sections.security')}>
          <SettingsGroup>
            <PasswordRow />
            <ComingSoonRow
              icon={Shield}
              title={t('settings.account.twoFactor.title')}
              subtitle={t('settings.account.twoFactor.subtitle')}
            />
          </SettingsGroup>
        </SettingsSection>

        <SettingsSection title={t('settings.account.sections.account')}>
          <SettingsGroup>
            <ComingSoonRow
              icon={Mail}
              title={t('settings.account.email.title')}
              subtitle={t('settings.account.email.subtitle')}
            />
            <ComingSoonRow
              icon={Link}
              title={t('settings.account.linkedAccounts.title')}
              subtitle={t('settings.account.linkedAccounts.subtitle')}
            />
          </SettingsGroup>
        </SettingsSection>

        <SettingsSection title={t('settings.account.sections.danger')} isDangerous>
          <ResetLibraryButton userId={user.id} />
        </SettingsSection>
      </YStack>
    </ScrollView>
  );
}

/** Stays usable after a failed check: the page behind it can ask again. */
function PasswordRow() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Either flag disables the row, but they explain themselves differently in the subtitle.
  const { isLoading, isUnavailable } = useCanChangePassword();
  // Loading isn't considered here, as the subtitle below lets it win: while `isLoading` is true
  // the row shows the loading text whatever this holds, and afterwards either the reason it is
  // unavailable or the usual description.
  const about = t(isUnavailable ? 'settings.account.password.unavailable' : 'settings.account.password.subtitle');

  return (
    <SettingsListItem
      icon={Lock}
      title={t('settings.account.password.title')}
      subtitle={isLoading ? t('loading') : about}
      disabled={isLoading || isUnavailable}
      onPress={() => navigate(routes.settingsAccountPassword())}
    />
  );
}

/**
 * The narrowed props let a caller choose only the icon and the texts, so such a row can't bring a
 * handler or a badge of its own.
 */
function ComingSoonRow(row: Pick<SettingsListItemProps, 'icon' | 'title' | 'subtitle'>) {
  const { t } = useAppTranslation();
  // The spread comes first, so the fixed props after it win over whatever `row` carries at run
  // time. The empty handler gives `onPress` a value that does nothing.
  return <SettingsListItem {...row} disabled badge={{ text: t('settings.account.comingSoon') }} onPress={() => {}} />;
}
