/*
 * Lets the signed-in user choose another username. What is typed gets normalized and becomes the
 * candidate for the availability check, and the status derived from that feeds the field's note
 * and decides whether saving is allowed. A successful save marks the profile queries as stale and
 * shows a toast; a failed one shows an alert and leaves the text in place.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import { saveUsername } from '@/features/auth/onboarding/saveUsername';
import { UsernameField } from '@/features/auth/onboarding/UsernameField';
import { getUsernameStatus, normalizeOnboardingUsername } from '@/features/auth/onboarding/usernameRules';
import { useUsernameAvailability } from '@/features/auth/onboarding/useUsernameAvailability';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { SettingsForm } from '@/ui/settings/SettingsForm';
import { Note } from '@/ui/text/Note';
import { useToast } from '@/ui/toast/useToast';
import { AwaitedPart } from '../AwaitedPart';
import { useErrorAlert } from '../useErrorAlert';

export function ChangeUsernamePage() {
  const user = useAuthStore((state) => state.user);
  // The name goes down as a prop, so a change in the store reaches the form as a new `current`.
  return user && <UsernameForm current={user.username ?? ''} />;
}

function UsernameForm({ current }: { current: string }) {
  const { t } = useAppTranslation();
  const toast = useToast();
  const showError = useErrorAlert();
  const queryClient = useQueryClient();

  // What was typed counts only until the account's name changes, here or in another window.
  const [typed, setTyped] = useState<{ text: string; over: string }>();
  // With 'mia2' typed over 'mia', the candidate is 'mia2' for as long as the account is called
  // 'mia'. Once the name changes, `over` no longer matches and the field shows the account's name,
  // without an effect to reset it.
  const candidate = typed?.over === current ? typed.text : current;
  const handleUsernameChange = (text: string) => setTyped({ text: normalizeOnboardingUsername(text), over: current });
  const { isAvailable, isChecking, failure } = useUsernameAvailability(candidate, current);
  const status = getUsernameStatus({ candidate, current, isAvailable, isChecking });
  const isEnabled = status === 'available';

  const { run, isBusy: isSaving } = useGuardedAction(async () => {
    // The field's submit calls the same handler without passing the button's disabled state, so
    // the condition is checked again here.
    if (!isEnabled) return;
    try {
      // Awaited before the invalidation, or the profile could be fetched again with the old name.
      await saveUsername(candidate);
      // The profile's link and its QR code are made of the name.
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.all() });
      toast.toast({ title: t('settings.account.successTitle'), message: t('settings.account.username.success') });
    } catch (error) {
      showError(error);
    }
  });
  const onPress = handleAsyncAction(() => run(), 'username.handleSaveUsername');
  // Handed over only while the candidate differs from the current name, or while saving. The
  // second condition keeps the bar in sight if the account's name already becomes the candidate
  // before the save has ended.
  const save = { label: t('settings.account.username.save'), isEnabled, isSaving, onPress };

  return (
    <SettingsForm save={candidate !== current || isSaving ? save : undefined}>
      <Note>{t('settings.account.username.subtitle')}</Note>
      <UsernameField
        label={t('settings.account.username.label')}
        placeholder={t('settings.account.username.placeholder')}
        value={candidate}
        onChangeText={handleUsernameChange}
        status={status}
        note={status && t(`settings.account.username.${status}`)}
        disabled={isSaving}
        onSubmit={onPress}
      />
      {failure && <AwaitedPart query={failure} />}
    </SettingsForm>
  );
}
