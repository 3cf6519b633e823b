import { Button, Spinner, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AuthMethod, SocialProvider } from './funnel';
import { LastLoginMethodBadge } from './LastLoginMethodBadge';
import { AppleMark, GoogleMark } from './providerMarks';

const providers = {
  google: { textKey: 'auth.login.continueWithGoogle', Mark: GoogleMark },
  apple: { textKey: 'auth.login.continueWithApple', Mark: AppleMark },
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
  const { t } = useAppTranslation();
  // The providers want their buttons neutral, whatever the colour scheme.
  const color = useTheme().color.val;

  return (
    <YStack gap="2-5">
      {getSocialProviderOrder(lastMethod).map((provider) => {
        const { textKey, Mark } = providers[provider];
        return (
          <LastLoginMethodBadge key={provider} isShown={provider === lastMethod}>
            <Button
              size="lg"
              variant="outlined"
              color="gray12"
              borderColor="borderMuted"
              icon={running === provider ? <Spinner size="small" color={color} /> : <Mark size={20} color={color} />}
              disabled={running !== null}
              aria-busy={running === provider || running === 'email'}
              onPress={() => onSocialLogin(provider)}
            >
              {t(textKey)}
            </Button>
          </LastLoginMethodBadge>
        );
      })}
    </YStack>
  );
}
