/*
 * Shows the settings menu in sections, with the app's version at the end. Many rows only navigate
 * to a route, while theme, colour scheme and language change in place through the theme store and
 * the language hook. The user in the auth store decides whether anything is rendered, and supplies
 * the id for the rating and account actions. The sections for preferences and legal pages are
 * components of their own and call the hooks they need themselves.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Bell from 'lucide-react-native/icons/bell';
import Laptop from 'lucide-react-native/icons/laptop';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import MessageSquare from 'lucide-react-native/icons/message-square';
import NotebookText from 'lucide-react-native/icons/notebook-text';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import User from 'lucide-react-native/icons/user';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, SizableText, XStack, YStack } from 'tamagui';
import { APP_VERSION } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStore } from '@/core/session/authStore';
import { AppRatingSettingsActions } from '@/features/engagement/rating/AppRatingSettingsActions';
import { OfflineSettingsEntry } from '@/features/offline/hd/OfflineSettingsEntry';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';
import { SettingsGroup, SettingsSection } from '@/ui/settings/SettingsSection';
import { useThemeStore } from '@/ui/theme/themeStore';
import { AccountActions } from './AccountActions';
import { ColorSchemeSelector } from './ColorSchemeSelector';
import { DiscoveryTourRow } from './DiscoveryTourRow';
import { LanguageSelector } from './LanguageSelector';
import { ThemeToggle } from './ThemeToggle';
import { useLanguagePreference } from './useLanguagePreference';
import { useLegalPages } from './useLegalPages';

/** The way into everything about the account, the app's look and language, and help. */
export function SettingsPage() {
  const { t } = useAppTranslation();
  // Called inside the press handlers, so a route is built only when its row is pressed.
  const navigate = useNavigateIntent();
  // The bottom inset is added to 24 so that the version line can scroll clear of the system's bar:
  // an inset of 34 gives a padding of 58.
  const insets = useSafeAreaInsets();
  // The title of the first row falls back from the display name to the username with `||`, which
  // passes over an empty display name as well as a missing one. The subtitle uses `??`, which
  // replaces only null and undefined.
  const user = useAuthStore((state) => state.user);

  // Covers a page that is still mounted when the user goes away, as on signing out, and lets the
  // rows below read `user.id` without a check. It has to stay after the hooks, because React needs
  // the same hooks to run in each render.
  if (!user) return null;
  return (
    <ScrollView flex={1} backgroundColor="background">
      <YStack gap="5" padding="4" style={{ paddingBottom: insets.bottom + 24 }}>
        <SettingsSection title={t('settings.sections.account')}>
          <SettingsGroup>
            <SettingsListItem
              icon={User}
              leading={<UserAvatar user={user} size={32} />}
              title={user.displayUsername || user.username || ''}
              subtitle={`@${user.username ?? ''}`}
              onPress={() => navigate(routes.settingsAccount())}
            />
            <SettingsListItem
              icon={Laptop}
              title={t('settings.sessions')}
              onPress={() => navigate(routes.settingsSessions())}
            />
          </SettingsGroup>
        </SettingsSection>

        <PreferencesSection />

        <SettingsSection title={t('settings.sections.support')}>
          <SettingsGroup>
            <DiscoveryTourRow />
            <SettingsListItem
              icon={MessageSquare}
              title={t('settings.feedback')}
              onPress={() => navigate(routes.feedback())}
            />
            <AppRatingSettingsActions userId={user.id} />
            <SettingsListItem
              icon={NotebookText}
              title={t('settings.patchNotes')}
              onPress={() => navigate(routes.settingsPatchNotes())}
            />
          </SettingsGroup>
        </SettingsSection>

        <LegalSection />

        <SettingsSection title={t('settings.sections.danger')}>
          <AccountActions userId={user.id} />
        </SettingsSection>

        <SizableText size="2" color="textMuted" textAlign="center">
          {t('settings.appVersion', { version: APP_VERSION })}
        </SizableText>
      </YStack>
    </ScrollView>
  );
}

/**
 * Holds the subscriptions to the colour scheme and the language, so that a change in them is taken
 * up here and needn't pass through the whole page.
 */
function PreferencesSection() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Value and setter are selected one by one. A single selector that put both in an object would
  // return a new reference on each call, and so look changed when neither was.
  const colorScheme = useThemeStore((state) => state.colorScheme);
  const setColorScheme = useThemeStore((state) => state.setColorScheme);
  // All three go to the row unchanged. How a choice is stored, and what happens when that fails,
  // is a matter for the hook, so look there before adding such handling to the row.
  const { language, isUpdatingLanguage, changeLanguage } = useLanguagePreference();

  return (
    <SettingsSection title={t('settings.sections.preferences')}>
      <XStack gap="2" alignItems="center">
        <ThemeToggle />
        <ColorSchemeSelector value={colorScheme} onChange={setColorScheme} />
      </XStack>
      <SettingsGroup>
        <LanguageSelector language={language} isUpdating={isUpdatingLanguage} onChange={changeLanguage} />
        <SettingsListItem
          icon={ArrowLeftRight}
          title={t('trading.title')}
          onPress={() => navigate(routes.settingsTrading())}
        />
        <SettingsListItem
          icon={Bell}
          title={t('settings.notifications')}
          onPress={() => navigate(routes.settingsNotifications())}
        />
        <SettingsListItem
          icon={LayoutGrid}
          title={t('settings.appIcon')}
          onPress={() => navigate(routes.settingsIcon())}
        />
        <OfflineSettingsEntry />
      </SettingsGroup>
    </SettingsSection>
  );
}

/**
 * Unlike the rows that navigate to a route, these two pass their press to functions from
 * `useLegalPages`, so the way the documents open is decided in that hook.
 */
function LegalSection() {
  const { t } = useAppTranslation();
  const { openPrivacyPolicy, openTerms } = useLegalPages();

  return (
    <SettingsSection title={t('settings.sections.legal')}>
      <SettingsGroup>
        <SettingsListItem icon={ShieldCheck} title={t('settings.privacyPolicy')} onPress={openPrivacyPolicy} />
        <SettingsListItem icon={ShieldCheck} title={t('settings.termsOfService')} onPress={openTerms} />
      </SettingsGroup>
    </SettingsSection>
  );
}
