import Languages from 'lucide-react-native/icons/languages';
import { SizableText, useTheme, View, XStack } from 'tamagui';
import { type AppLanguage, appLanguageOptions } from '@/core/i18n/languages';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { OptionSelect } from '@/ui/forms/OptionSelect';

type LanguageSelectorProps = {
  language: AppLanguage;
  isUpdating: boolean;
  onChange: (language: AppLanguage) => void;
};

const options = appLanguageOptions.map(({ code, nativeLabel, flagCountryCode }) => ({
  value: code,
  label: nativeLabel,
  mark: <CountryFlag countryCode={flagCountryCode} />,
}));

export function LanguageSelector({ language, isUpdating, onChange }: LanguageSelectorProps) {
  const { t } = useAppTranslation();
  const color = useTheme().color.val;

  return (
    <XStack alignItems="center" opacity={isUpdating ? 0.6 : 1}>
      <View width={48} alignItems="center">
        <Languages size={20} color={color} />
      </View>
      <SizableText size="4" fontWeight="600" marginRight="3">
        {t('settings.language')}
      </SizableText>
      <OptionSelect
        ariaLabel={t('settings.language')}
        value={language}
        options={options}
        onChange={onChange}
        sheetHeight={65}
        showHandle
      />
    </XStack>
  );
}
