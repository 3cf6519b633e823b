/*
 * A search input with a magnifier on the left and a button that clears it on the right. The caller
 * owns the text.
 */
import Search from 'lucide-react-native/icons/search';
import X from 'lucide-react-native/icons/x';
import { styled, useTheme, View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppInput } from '@/ui/forms/AppInput';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * As wide as the input's right padding, so typed text never runs beneath the button.
 */
const ClearFrame = styled(BareButton, {
  position: 'absolute',
  right: 0,
  width: 48,
  height: 48,
});

interface CountrySearchFieldProps {
  value: string;
  onChange: (search: string) => void;
}

export function CountrySearchField({ value, onChange }: CountrySearchFieldProps) {
  const { t } = useAppTranslation();
  const iconColor = useTheme().textMuted.val;
  // Also serves as the input's name for screen readers, as there is no visible label.
  const placeholder = t('settings.account.profile.countrySearchPlaceholder');
  // The magnifier ends at 14 + 18 = 32 and the text starts at 44. It lets presses through, so a
  // tap on it still reaches the input. The clear button exists only while there is text.
  return (
    <XStack position="relative" alignItems="center" marginHorizontal="4" marginVertical="2">
      <AppInput
        flex={1}
        paddingLeft={44}
        paddingRight={48}
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        aria-label={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
      />
      <View position="absolute" left={14} pointerEvents="none">
        <Search size={18} color={iconColor} />
      </View>
      {value ? (
        <ClearFrame aria-label={t('a11y.clearSearch')} onPress={() => onChange('')}>
          <X size={18} color={iconColor} />
        </ClearFrame>
      ) : null}
    </XStack>
  );
}
