import { Button, Spinner, useTheme, YStack } from 'tamagui';

import { useAppTranslation } from '@/core/i18n/useAppTranslation';

import type { SocialProvider } from './funnel';
import { LastLoginMethodBadge } from './LastLoginMethodBadge';
import type { LastLoginMethod } from './lastLoginMethod';
import { AppleMark, GoogleMark } from './providerMarks';

const providers = {
  google: { textKey: 'auth.login.continueWithGoogle', Mark: GoogleMark },
  apple: { textKey: 'auth.login.continueWithApple', Mark: AppleMark },
} as const;

/** The provider used last comes first. */
const getSocialProviderOrder = (lastMethod: LastLoginMethod | null): SocialProvider[] =>
  lastMethod === 'apple' ? ['apple', 'google'] : ['google', 'apple'];

interface SocialLoginButtonsProps {
  onSocialLogin: (provider: SocialProvider) => void;
  /** A sign-in of any kind runs on the screen. */
  isBusy: boolean;
  /** The provider whose pages are opening. */
  loadingProvider: SocialProvider | null;
  /** Puts the way used last first and marks it; null treats all alike. */
  lastMethod: LastLoginMethod | null;
}

export function SocialLoginButtons({ onSocialLogin, isBusy, loadingProvider, lastMethod }: SocialLoginButtonsProps) {
  const { t } = useAppTranslation();
  // The providers want their buttons neutral, whatever the colour scheme.
  const color = useTheme().color.val;

  return (
    <YStack gap="2-5">
      {getSocialProviderOrder(lastMethod).map((provider) => {
        const { textKey, Mark } = providers[provider];
        const isLoading = provider === loadingProvider;
        return (
          <LastLoginMethodBadge key={provider} isShown={provider === lastMethod}>
            <Button
              size="lg"
              variant="outlined"
              color="gray12"
              borderColor="borderMuted"
              icon={isLoading ? <Spinner size="small" color={color} /> : <Mark size={20} color={color} />}
              disabled={isBusy}
              aria-busy={isLoading || (isBusy && !loadingProvider)}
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
