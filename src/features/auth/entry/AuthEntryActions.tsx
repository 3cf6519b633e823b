/*
 * Offers the ways into the app: social providers, e-mail registration and a link to sign-in for
 * existing members. A provider is tried right here, and its running state disables the other
 * buttons and turns the divider into a progress line. E-mail only leads on to the registration
 * screen, with a flag saying that this screen has dealt with the entry views. The way used last is
 * marked, and a tight window shrinks text and gaps.
 */
import Mail from 'lucide-react-native/icons/mail';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Paragraph, Separator, SizableText, XStack, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { Button } from '@/ui/forms/Button';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { AuthLayout } from '../form/AuthLayout';
import { FormMessage } from '../form/FormMessage';
import { LastLoginMethodBadge } from '../form/LastLoginMethodBadge';
import { TextLink } from '../form/TextLink';
import { useAttempt } from '../form/useAttempt';
import { useIsTightWindow } from '../form/useIsTightWindow';
import type { SocialProvider } from '../funnel';
import { readLastLoginMethod } from '../lastLoginMethod';
import { clearPendingSocialAuthAttempt } from '../providers/pendingSocialAttempt';
import { signInWithProvider } from '../providers/socialLogin';
import { SocialLoginButtons } from '../providers/SocialLoginButtons';
import { useEntryViews } from '../useEntryViews';
import { CollectionPreview } from './CollectionPreview';
import { LegalLine } from './LegalLine';

/**
 * Its colours are fixed whites rather than theme tokens, because it is drawn on the dark gradient.
 * In a tight window the title's line height goes from 36px to 28px.
 */
function Headline({ isTight }: { isTight: boolean }) {
  const { t } = useAppTranslation();
  return (
    <YStack items="center" gap={isTight ? '2' : '3'}>
      <XStack items="center" gap="1-5" px="3" py="1-5" rounded={100} bg="rgba(255,255,255,0.16)">
        <Sparkles size={14} color="#ffffff" />
        <SizableText fontSize="2" lineHeight="16px" fontWeight="700" letterSpacing={1.5} color="white">
          VELLUMTROVE
        </SizableText>
      </XStack>
      <Heading
        level={1}
        fontSize={isTight ? '8' : '9'}
        lineHeight={isTight ? '28px' : '36px'}
        color="white"
        text="center"
      >
        {t('auth.entry.title')}
      </Heading>
      <Paragraph
        fontSize={isTight ? '3' : '4'}
        lineHeight={isTight ? '18px' : '21px'}
        color="rgba(255,255,255,0.86)"
        text="center"
      >
        {t('auth.entry.subtitle')}
      </Paragraph>
    </YStack>
  );
}

/** Parts the providers from the e-mail. While one of them is opening, it says so in the same room. */
function Divider({ isConnecting }: { isConnecting: boolean }) {
  // The row has a minimum height of 20 in both states, enough for the 18px line of text, so
  // swapping the separator for the message barely moves the buttons below. The status role lets a
  // screen reader announce the change.
  const { t } = useAppTranslation();
  return (
    <XStack role="status" minH={20} items="center" justify="center" gap="2">
      {isConnecting ? (
        <>
          <AppSpinner />
          <SizableText fontSize="3" lineHeight="18px" color="textMuted">
            {t('auth.entry.connecting')}
          </SizableText>
        </>
      ) : (
        <Separator borderColor="borderMuted" />
      )}
    </XStack>
  );
}

/** The ways in, for new collectors first. */
export function AuthEntryActions() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isTight = useIsTightWindow();
  // Used twice below: it orders and marks the provider buttons, and it marks the e-mail button
  // when the value is 'email'.
  const lastMethod = readLastLoginMethod();
  const { running, errorKey, run } = useAttempt();
  useEntryViews('new_account');

  // The error mapping ignores its argument, so whatever failure is mapped here gets the same
  // general text. The provider's name tags the attempt and puts the spinner on its button.
  const handleSocialLogin = (provider: SocialProvider) =>
    run(provider, () => signInWithProvider({ entryPoint: 'new_account', provider }, () => 'auth.login.errors.default'));
  // Any social attempt still on record is dropped before the e-mail way begins. The flag travels
  // as a route parameter, which the registration screen reads and hands to its own useEntryViews
  // call.
  const openEmailRegistration = () => {
    clearPendingSocialAuthAttempt();
    navigate(routes.register({ authEntryTracked: true }));
  };

  // No title or subtitle is passed, so the layout draws no card: the headline and preview stand on
  // the gradient, and the panel below brings its own background and shadow. Since only providers
  // are run on this screen, any running attempt means that one of them is connecting.
  return (
    <AuthLayout contentMaxWidth={440}>
      <YStack gap={isTight ? '3' : '4'} pb={isTight ? '1' : 0}>
        <Headline isTight={isTight} />
        <CollectionPreview isCompact={isTight} />
      </YStack>
      {errorKey && <FormMessage>{t(errorKey)}</FormMessage>}
      <YStack gap="2-5" p={isTight ? '3' : '4'} rounded="7" bg="background" style={panelShadow}>
        <SocialLoginButtons
          running={running}
          lastMethod={lastMethod}
          onSocialLogin={handleAsyncAction(handleSocialLogin, 'auth-entry.handleSocialLogin')}
        />
        <Divider isConnecting={running !== null} />
        <LastLoginMethodBadge isShown={lastMethod === 'email'}>
          <Button
            size="lg"
            px="3"
            theme="active"
            icon={Mail}
            disabled={running !== null}
            onPress={openEmailRegistration}
          >
            {t('auth.entry.continueWithEmail')}
          </Button>
        </LastLoginMethodBadge>
        <TextLink lead={t('auth.entry.existingMember')} onPress={() => navigate(routes.login())}>
          {t('auth.entry.signIn')}
        </TextLink>
      </YStack>
      <LegalLine />
    </AuthLayout>
  );
}

/**
 * The same shadow as the card in AuthLayout, so the two surfaces look alike; a change to one needs
 * the other changed too. It may stand below the component because it is read only on rendering,
 * after the module has loaded.
 */
const panelShadow = { boxShadow: '0 12px 32px rgba(20, 10, 50, 0.28)' };
