/*
 * Draws a controlled text box between a search icon and a clear button. The text lives with the
 * caller: typing and clearing both go out through `onChange`, and the box shows what comes back as
 * `value`.
 */
import Search from 'lucide-react-native/icons/search';
import X from 'lucide-react-native/icons/x';
import { Input, styled, useTheme, View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * As high as the input's minimum height, so the row does not grow when the button appears.
 */
const ClearFrame = styled(BareButton, {
  width: 44,
  height: 44,
});

interface OptionsSearchRowProps {
  value: string;
  onChange: (search: string) => void;
}

/** The search box on top of the dropdown. */
export function OptionsSearchRow({ value, onChange }: OptionsSearchRowProps) {
  const { t } = useAppTranslation();
  const iconColor = useTheme().textMuted.val;
  // Serves as the spoken name too, because a placeholder is out of sight once something is typed.
  const placeholder = t('multiSelect.searchPlaceholder');
  return (
    <XStack alignItems="center" paddingLeft="3" borderBottomWidth={1} borderColor="borderMuted">
      <View aria-hidden>
        <Search size={16} color={iconColor} />
      </View>
      <Input
        flex={1}
        minHeight={44}
        borderWidth={0}
        outlineWidth={0}
        backgroundColor="transparent"
        placeholderTextColor="textPlaceholder"
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        aria-label={placeholder}
        autoCorrect={false}
      />
      {value ? (
        <ClearFrame aria-label={t('a11y.clearSearch')} onPress={() => onChange('')}>
          <X size={16} color={iconColor} />
        </ClearFrame>
      ) : null}
    </XStack>
  );
}
