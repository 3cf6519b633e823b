/*
 * Shows the launcher icons by category and applies the one that is pressed. useAppIcon owns the
 * state: its current id marks an option, and its busy and support flags disable all of them
 * together. An option gets one id, finds its picture and translated label by it, and reports a
 * press upwards. Where icons cannot be changed, the options stay visible as a preview under a
 * note.
 */
import Check from 'lucide-react-native/icons/check';
import { Image, ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { describeActive } from '@/ui/choices/describeActive';
import { BareButton } from '@/ui/forms/BareButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { SettingsGroup, SettingsSection } from '@/ui/settings/SettingsSection';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Note } from '@/ui/text/Note';
import { APP_ICON_CATEGORIES, APP_ICONS, type AppIconId, ICON_ASSETS } from './appIcons';
import { useAppIcon } from './useAppIcon';

/**
 * The frame around the picture has 2 of padding and a border of 2, so its radius of 20 is 16 + 2 +
 * 2 and both curves run parallel.
 */
const PREVIEW = { width: 70, height: 70, borderRadius: 16 };

export function ChangeAppIconPage() {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  // currentId is a plain string from storage. A value that is not among the listed ids matches no
  // option, and none is marked.
  const { currentId, isSupported, isChanging, handleIconChange } = useAppIcon();

  return (
    // Without an icon to press, the keyboard needs the page itself to scroll it.
    <ScrollView tabIndex={isSupported ? undefined : 0}>
      <YStack gap="5" p="4" style={{ paddingBottom: getBottomSafeAreaPadding({ bottomInset: bottom }) }}>
        {!isSupported && <Note text="center">{t('settings.iconNotSupported')}</Note>}
        {APP_ICON_CATEGORIES.map((category) => (
          <SettingsSection key={category} title={t(`settings.appIconVariants.categories.${category}`)}>
            <SettingsGroup>
              <XStack flexWrap="wrap" p="2">
                {APP_ICONS[category].map((id) => (
                  <AppIconOption
                    key={id}
                    id={id}
                    isActive={id === currentId}
                    disabled={isChanging || !isSupported}
                    onPress={() => handleIconChange(id)}
                  />
                ))}
              </XStack>
            </SettingsGroup>
          </SettingsSection>
        ))}
        {isChanging && <AppSpinner size="large" color="color" />}
      </YStack>
    </ScrollView>
  );
}

type AppIconOptionProps = { id: AppIconId; isActive: boolean; disabled: boolean; onPress: () => void };

function AppIconOption({ id, isActive, disabled, onPress }: AppIconOptionProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // Serves as both the accessible name and the visible text; the picture is hidden from screen
  // readers because it would add nothing.
  const label = t(`settings.appIconVariants.${id}.label`);

  // Three options of 33.3% fill a row, so the four of a category wrap into 3 + 1. The frame has
  // its border in both states and the check mark is positioned absolutely, so choosing an icon
  // changes colours but moves nothing.
  return (
    <BareButton
      aria-label={label}
      {...describeActive(isActive)}
      aria-disabled={disabled}
      disabled={disabled}
      width="33.3%"
      flexDirection="column"
      justify="flex-start"
      gap="1"
      py="2"
      rounded={12}
      onPress={onPress}
    >
      <View position="relative" p={2} rounded={20} borderWidth={2} borderColor={isActive ? 'color' : 'borderMuted'}>
        <Image source={ICON_ASSETS[id]} style={PREVIEW} aria-hidden />
        {isActive && (
          <View position="absolute" r={-6} b={-6} p={4} rounded={1000} bg="color">
            <Check size={14} strokeWidth={3} color={theme.background.val} />
          </View>
        )}
      </View>
      <SizableText size="2" lineHeight="18px" pt="1" color={isActive ? 'color' : 'textMuted'} text="center">
        {label}
      </SizableText>
    </BareButton>
  );
}
