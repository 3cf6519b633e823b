/*
 * Wraps the app's text input and lays an eye button over its right end, which switches between
 * hidden and readable text.
 */
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import { type ComponentProps, useState } from 'react';
import { useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppInput } from './AppInput';
import { BareButton } from './BareButton';

/**
 * Leaves out the two props that could contradict the button, since visibility is decided here.
 */
type PasswordInputProps = Omit<ComponentProps<typeof AppInput>, 'secureTextEntry' | 'type'>;

/** A password field whose text can be shown. Its label and placeholder say "Password" unless the caller knows better. */
export function PasswordInput({ disabled = false, ...props }: PasswordInputProps) {
  const { t } = useAppTranslation();
  // Hidden again after each mount.
  const [isShown, setIsShown] = useState(false);
  const color = useTheme().textMuted.val;
  // The icon shows what a press will do, not the present state.
  const Icon = isShown ? EyeOff : Eye;

  // Name, label and placeholder come before the caller's props and can be replaced; what follows
  // them is fixed. The right padding of 52 keeps long text clear of the button, which is 44 wide.
  return (
    <YStack position="relative" justify="center">
      <AppInput
        name="password"
        aria-label={t('auth.login.password')}
        placeholder={t('auth.login.password')}
        {...props}
        secureTextEntry={!isShown}
        autoCapitalize="none"
        autoCorrect={false}
        disabled={disabled}
        pr={52}
        textOverflow="ellipsis"
      />
      <BareButton
        position="absolute"
        r="1"
        width={44}
        height={44}
        disabled={disabled}
        aria-label={t(isShown ? 'a11y.hidePassword' : 'a11y.showPassword')}
        onPress={() => setIsShown(!isShown)}
      >
        <Icon size={20} color={color} />
      </BareButton>
    </YStack>
  );
}
