/*
 * Renders one settings row: an icon, the translated title and a picker of the app's languages. The
 * current language and the busy flag come in as props and a choice goes out through `onChange`, so
 * the row keeps no state of its own.
 */
import Languages from 'lucide-react-native/icons/languages';
import { SizableText, useTheme, View, XStack } from 'tamagui';
import { type AppLanguage, appLanguageOptions } from '@/core/i18n/languages';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { OptionSelect } from '@/ui/forms/OptionSelect';

type LanguageSelectorProps = {
  language: AppLanguage;
  /**
   * Dims the whole row to 0.6 while true; it isn't handed on to the picker.
   */
  isUpdating: boolean;
  onChange: (language: AppLanguage) => void;
};

/**
 * Built once when the module loads: the labels are native names, so they don't depend on the
 * language in use.
 */
const options = appLanguageOptions.map(({ code, nativeLabel, flagCountryCode }) => ({
  value: code,
  label: nativeLabel,
  mark: <CountryFlag countryCode={flagCountryCode} />,
}));

/** Laid out like the rows of settings that it stands among. */
export function LanguageSelector({ language, isUpdating, onChange }: LanguageSelectorProps) {
  const { t } = useAppTranslation();
  const color = useTheme().color.val;

  return (
    <XStack minHeight={56} alignItems="center" gap="3" paddingLeft="4" paddingRight="2" opacity={isUpdating ? 0.6 : 1}>
      <View width={24} alignItems="center">
        <Languages size={18} color={color} />
      </View>
      <SizableText size="4" fontWeight="600">
        {t('settings.language')}
      </SizableText>
      <OptionSelect
        ariaLabel={t('settings.language')}
        value={language}
        options={options}
        onChange={onChange}
        sheetHeight={65}
        showHandle
        frameless
      />
    </XStack>
  );
}
