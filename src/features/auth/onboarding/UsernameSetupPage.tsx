import { useMutation } from '@tanstack/react-query';
import { useLocalSearchParams, useRouter } from 'expo-router';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { useEffect, useState } from 'react';
import { Paragraph, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { useDiscoveryStore } from '@/features/engagement/discoveryStore';
import { Button } from '@/ui/forms/Button';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { AuthLayout } from '../form/AuthLayout';
import { FormMessage } from '../form/FormMessage';
import { SubmitButton } from '../form/SubmitButton';
import { isRouteFlagSet } from '../routeFlag';
import { getPostUsernameDestination, getSessionBootstrapDestination } from './destinations';
import { saveUsername } from './saveUsername';
import { UsernameField } from './UsernameField';
import { canContinueUsernameSetup, getUsernameStatus, normalizeOnboardingUsername } from './usernameRules';
import { useUsernameAvailability } from './useUsernameAvailability';

/** The first page of a new account. Whoever comes here otherwise is sent home. */
export function UsernameSetupPage() {
  const router = useRouter();
  const { newAccount } = useLocalSearchParams();
  const isNewAccount = isRouteFlagSet(newAccount);
  const user = useAuthStore((state) => state.user);

  useEffect(() => {
    if (!isNewAccount) router.dismissTo(getSessionBootstrapDestination());
  }, [isNewAccount, router]);

  return isNewAccount && user ? <UsernameSetup user={user} /> : <AppSpinner size="large" flex={1} />;
}

function GeneratedHint() {
  const { t } = useAppTranslation();
  const accent = useTheme().primary.val;
  return (
    <XStack gap="2-5" items="center" px="3" py="2-5" rounded="4" bg="surfaceMuted">
      <Sparkles size={20} color={accent} />
      <Paragraph flex={1} fontSize="3" lineHeight="18px" color="textMuted">
        {t('onboarding.username.generatedHint')}
      </Paragraph>
    </XStack>
  );
}

function useFirstSteps({ id, createdAt }: SessionUser) {
  const beginAccount = useDiscoveryStore((state) => state.beginAccount);
  useEffect(() => beginAccount(id, new Date(createdAt).getTime()), [beginAccount, id, createdAt]);
}

function UsernameSetup({ user }: { user: SessionUser }) {
  const { t } = useAppTranslation();
  const router = useRouter();
  const current = user.username ?? '';
  const [typed, setTyped] = useState<string>();
  const candidate = typed ?? current;
  const { isAvailable, isChecking, failure } = useUsernameAvailability(candidate, current);
  const isStillHere = useStillHere();
  const goOn = () => {
    if (isStillHere()) router.replace(getPostUsernameDestination());
  };
  const { mutate: save, isPending: isSaving, isError } = useMutation({ mutationFn: saveUsername, onSuccess: goOn });
  const isKept = candidate === current;
  const canContinue = canContinueUsernameSetup({ candidate, current, isAvailable, isChecking, isSaving });
  const found = getUsernameStatus({ candidate, current, isChecking, isAvailable });
  // The button says that the name is kept.
  const status = found === 'unchanged' ? null : found;
  useFirstSteps(user);

  const handleContinue = () => {
    if (!canContinue) return;
    if (isKept) goOn();
    else save(candidate);
  };

  return (
    <AuthLayout title={t('onboarding.username.title')} subtitle={t('onboarding.username.subtitle')}>
      <GeneratedHint />
      <UsernameField
        label={t('onboarding.username.label')}
        value={candidate}
        onChangeText={(text) => setTyped(normalizeOnboardingUsername(text))}
        status={status}
        note={status && t(`onboarding.username.${status}`)}
        disabled={isSaving}
        onSubmit={handleContinue}
      />
      {failure && (
        <YStack gap="1-5">
          <FormMessage>{t(failure.isPaused ? 'network.offlineSpot' : 'errors.default')}</FormMessage>
          <Button variant="quiet" onPress={() => void failure.refetch()}>
            {t('retry')}
          </Button>
        </YStack>
      )}
      {isError && <FormMessage>{t('onboarding.username.error')}</FormMessage>}
      <SubmitButton onPress={handleContinue} isBusy={isSaving} disabled={!canContinue}>
        {t(isKept ? 'onboarding.username.keepGenerated' : 'onboarding.username.saveAndContinue')}
      </SubmitButton>
    </AuthLayout>
  );
}
