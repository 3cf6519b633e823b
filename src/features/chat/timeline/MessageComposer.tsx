import SendHorizontal from 'lucide-react-native/icons/send-horizontal';
import { type ComponentRef, useRef, useState } from 'react';
import { Platform, StyleSheet, TextInput } from 'react-native';
import { useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { MESSAGE_MAX_LENGTH } from '@/domain/enums/chat';
import { isSendKey } from '@/platform/desktop';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface MessageComposerProps {
  value: string;
  onChangeText: (text: string) => void;
  /** Called only with a text that is more than spaces. */
  onSend: () => void;
  placeholder: string;
  disabled?: boolean;
  isLoading?: boolean;
  maxLength?: number;
  hidePlaceholderWhenFocused?: boolean;
}

/** A field that grows with its text, and its send button. */
export function MessageComposer({
  value,
  onChangeText,
  onSend,
  placeholder,
  disabled = false,
  isLoading = false,
  maxLength = MESSAGE_MAX_LENGTH,
  hidePlaceholderWhenFocused = false,
}: MessageComposerProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const [isFocused, setIsFocused] = useState(false);
  const hasText = value.trim() !== '';
  const isLocked = disabled || isLoading;
  const canSend = hasText && !isLocked;
  const iconColor = hasText ? theme.primaryText.val : theme.textMuted.val;

  const send = () => {
    onSend();
    // In a browser the button has taken the focus, and is about to be disabled.
    field.current?.focus();
  };

  return (
    <XStack items="flex-end" gap="2">
      <TextInput
        ref={field}
        aria-label={t('a11y.messageInput')}
        aria-disabled={disabled}
        value={value}
        // A send only holds the text still: Android would put the keyboard away for a field that isn't editable.
        onChangeText={isLoading ? undefined : onChangeText}
        editable={!disabled}
        multiline
        numberOfLines={Platform.select({ web: 1 })}
        maxLength={maxLength}
        placeholder={hidePlaceholderWhenFocused && isFocused ? undefined : placeholder}
        placeholderTextColor={theme.textPlaceholder.val}
        onKeyPress={(event) => {
          if (!isSendKey(event)) return;
          event.preventDefault();
          if (canSend) send();
        }}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={[
          styles.field,
          browserField,
          {
            color: theme.color.val,
            backgroundColor: theme.surfaceSubtle.val,
            borderColor: isFocused ? theme.primary.val : theme.borderMuted.val,
            opacity: isLocked ? 0.6 : 1,
          },
        ]}
      />
      <BareButton
        aria-label={t('a11y.sendMessage')}
        aria-busy={isLoading}
        aria-disabled={!canSend}
        disabled={!canSend}
        width={44}
        height={44}
        rounded={22}
        bg={hasText ? 'primary' : 'surfaceStrong'}
        onPress={send}
      >
        {isLoading ? <AppSpinner color={iconColor} aria-hidden /> : <SendHorizontal size={20} color={iconColor} />}
      </BareButton>
    </XStack>
  );
}

/** A browser's field grows only when asked, and its border shows the focus already. */
const browserField = Platform.select<object>({ web: { fieldSizing: 'content', outlineStyle: 'none' } });

const styles = StyleSheet.create({
  field: {
    flex: 1,
    minHeight: 44,
    maxHeight: 120,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 22,
    fontFamily: 'Inter',
    fontSize: 16,
    lineHeight: 22,
  },
});
