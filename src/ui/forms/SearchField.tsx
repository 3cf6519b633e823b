import Search from 'lucide-react-native/icons/search';
import X from 'lucide-react-native/icons/x';
import { type ComponentProps, type ComponentRef, useRef } from 'react';
import { useComposedRefs, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppInput } from './AppInput';
import { BareButton } from './BareButton';

type SearchFieldProps = ComponentProps<typeof AppInput> & {
  value: string;
  onChangeText: (search: string) => void;
  /** Also the field's name for screen readers, unless the caller gives one. */
  placeholder: string;
};

/** A text field for searching, with a button that empties it. Other props go to the field; a parent sets margins and width. */
export function SearchField({ ref, ...props }: SearchFieldProps) {
  const { t } = useAppTranslation();
  const iconColor = useTheme().textMuted.val;
  const input = useRef<ComponentRef<typeof AppInput>>(null);
  const refs = useComposedRefs(input, ref);
  const canClear = props.value !== '' && !props.disabled;

  const clear = () => {
    props.onChangeText('');
    // The button goes with the text, and would take the focus along.
    input.current?.focus();
  };

  return (
    <YStack position="relative" justify="center">
      <AppInput
        ref={refs}
        aria-label={props.placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        enterKeyHint="search"
        textOverflow="ellipsis"
        {...props}
        pl={42}
        pr={canClear ? 48 : 14}
      />
      <View position="absolute" l={14} pointerEvents="none">
        <Search size={18} color={iconColor} />
      </View>
      {canClear ? (
        <BareButton position="absolute" r={2} width={44} height={44} aria-label={t('a11y.clearSearch')} onPress={clear}>
          <X size={18} color={iconColor} />
        </BareButton>
      ) : null}
    </YStack>
  );
}
