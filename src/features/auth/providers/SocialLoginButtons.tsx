import { type ComponentRef, useRef } from 'react';
import { useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { LastLoginMethodBadge } from '../form/LastLoginMethodBadge';
import { useFocusAfter } from '../form/useFocusAfter';
import type { AuthMethod, SocialProvider } from '../funnel';
import { SvgApple, SvgGoogle } from './providerMarks';

const providers = {
  google: { textKey: 'auth.login.continueWithGoogle', Mark: SvgGoogle },
  apple: { textKey: 'auth.login.continueWithApple', Mark: SvgApple },
} as const;

/** The provider used last comes first. */
const getSocialProviderOrder = (lastMethod: AuthMethod | null): SocialProvider[] =>
  lastMethod === 'apple' ? ['apple', 'google'] : ['google', 'apple'];

interface SocialLoginButtonsProps {
  onSocialLogin: (provider: SocialProvider) => void;
  /** The way in that is being tried on this screen. Until it ends, the buttons take no presses. */
  running: AuthMethod | null;
  /** Puts the way used last first and marks it; without it, all are alike. */
  lastMethod?: AuthMethod | null;
}

export function SocialLoginButtons({ onSocialLogin, running, lastMethod = null }: SocialLoginButtonsProps) {
  return (
    <YStack gap="2-5">
      {getSocialProviderOrder(lastMethod).map((provider) => (
        <LastLoginMethodBadge key={provider} isShown={provider === lastMethod}>
          <ProviderButton provider={provider} running={running} onPress={() => onSocialLogin(provider)} />
        </LastLoginMethodBadge>
      ))}
    </YStack>
  );
}

interface ProviderButtonProps {
  provider: SocialProvider;
  running: AuthMethod | null;
  onPress: () => void;
}

function ProviderButton({ provider, running, onPress }: ProviderButtonProps) {
  const { t } = useAppTranslation();
  // The providers want their buttons neutral, whatever the colour scheme.
  const color = useTheme().color.val;
  const { textKey, Mark } = providers[provider];
  const button = useRef<ComponentRef<typeof Button>>(null);
  useFocusAfter(running === provider, button);

  return (
    <Button
      ref={button}
      size="lg"
      variant="outlined"
      color="gray12"
      borderColor="borderMuted"
      icon={running === provider ? <AppSpinner color={color} aria-hidden /> : <Mark size={20} color={color} />}
      disabled={running !== null}
      aria-busy={running === provider || running === 'email'}
      onPress={onPress}
    >
      {t(textKey)}
    </Button>
  );
}
