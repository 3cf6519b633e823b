/*
 * Edits notification preferences as a draft: the saved values with the user's own edits laid over
 * them. Toggles and the frequency choice write into `edits`, and nothing is sent until the save
 * button is pressed. Saving then sends the fields that differ from the saved ones and closes the
 * form. When saving fails the form stays open with its edits, so that the user can try again.
 */
import { useState } from 'react';
import { Separator, SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import type { UserNotificationPreferences } from '@/domain/records/notifications';
import { AppSwitch } from '@/ui/choices/AppSwitch';
import { OptionSelect } from '@/ui/forms/OptionSelect';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { SettingsForm } from '@/ui/settings/SettingsForm';
import { SettingsGroup, SettingsSection } from '@/ui/settings/SettingsSection';
import { useToast } from '@/ui/toast/useToast';
import type { PreferenceChanges } from './mutations';
import { PermissionNotice } from './PermissionNotice';

type Frequency = UserNotificationPreferences['frequency'];

/**
 * Sets the order of the toggles on screen. `as const` keeps the field names literal, so that
 * `draft[field]` is checked against the preferences.
 */
const CATEGORIES = [
  { field: 'dailyChallengeReminder', labelKey: 'notifications.settings.dailyChallengeReminder' },
  { field: 'newPhotocard', labelKey: 'notifications.settings.newPhotocard' },
  { field: 'newAlbum', labelKey: 'notifications.settings.newAlbum' },
  { field: 'newPromotion', labelKey: 'notifications.settings.newPromotion' },
  { field: 'socialActivity', labelKey: 'notifications.settings.socialActivity' },
  { field: 'trading', labelKey: 'trading.notifications.category' },
] as const;

type NotificationPreferencesFormProps = {
  preferences: UserNotificationPreferences;
  /**
   * Has to reject when the save fails: that is what keeps the form open and shows the error.
   */
  onSave: (changes: PreferenceChanges) => Promise<unknown>;
  /** After a save, or at once when there is nothing to save. */
  onClose: () => void;
};

export function NotificationPreferencesForm({ preferences, onSave, onClose }: NotificationPreferencesFormProps) {
  const { t } = useAppTranslation();
  const toast = useToast();
  const isStillHere = useStillHere();
  // Only the edits are kept and sent: the rest follows what is saved on another device.
  const [edits, setEdits] = useState<PreferenceChanges>({});
  const [hasFailed, setFailed] = useState(false);
  // Edits win over saved values. If another device changes a field that was not touched here, the
  // new `preferences` show through.
  const draft = { ...preferences, ...edits };
  // Merges into the earlier edits through the updater form, so two changes in quick succession do
  // not overwrite each other.
  const edit = (change: PreferenceChanges) => setEdits((earlier) => ({ ...earlier, ...change }));

  const { run: save, isBusy } = useGuardedAction(async () => {
    // Clears the message of the last try before a new one starts.
    setFailed(false);
    const fields = Object.keys(edits) as (keyof PreferenceChanges)[];
    // A field that was switched and switched back is still in `edits` but equals the saved value.
    // Turning `newAlbum` off and on again leaves nothing changed, so the form closes without a
    // request.
    const changed = fields.filter((field) => edits[field] !== preferences[field]);
    if (changed.length > 0) await onSave(Object.fromEntries(changed.map((field) => [field, edits[field]])));
    // Skipped when `onSave` rejects; the rejection travels on to the catch in `handleSave`.
    onClose();
  });
  const message = t('notifications.settings.saveError');
  const handleSave = () =>
    void save().catch(() => {
      setFailed(true);
      // The message inside the form cannot be seen once the user has gone elsewhere, so an alert
      // carries it then.
      if (!isStillHere()) toast.alert({ title: t('settings.account.errorTitle'), message, preset: 'error' });
    });
  // Undefined hides the message in `SettingsForm`. Turning the main switch off hides the
  // categories and the frequency as well, but edits already made to them stay in the draft and are
  // still sent.
  const failure = hasFailed ? message : undefined;

  return (
    <SettingsForm save={{ label: t('saveAndQuit'), isEnabled: true, isSaving: isBusy, onPress: handleSave, failure }}>
      <SettingsSection title={t('notifications.settings.title')}>
        <PermissionNotice />
        <SettingsGroup>
          <PreferenceToggle
            isMaster
            label={t('notifications.settings.enableAll')}
            checked={draft.notificationsEnabled}
            onChange={(notificationsEnabled) => edit({ notificationsEnabled })}
          />
          {draft.notificationsEnabled && (
            <>
              <Separator borderColor="borderMuted" />
              <YStack pl="3" py="1">
                {CATEGORIES.map(({ field, labelKey }) => (
                  <PreferenceToggle
                    key={field}
                    label={t(labelKey)}
                    checked={draft[field]}
                    onChange={(checked) => edit({ [field]: checked })}
                  />
                ))}
              </YStack>
            </>
          )}
        </SettingsGroup>
      </SettingsSection>
      {draft.notificationsEnabled && (
        <FrequencySelector value={draft.frequency} onChange={(frequency) => edit({ frequency })} />
      )}
    </SettingsForm>
  );
}

type PreferenceToggleProps = {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /**
   * Affects height and font weight alone; hiding the other toggles is done by the form.
   */
  isMaster?: boolean;
};

function PreferenceToggle({ label, checked, onChange, isMaster = false }: PreferenceToggleProps) {
  return (
    <XStack minH={isMaster ? 56 : 46} px="4" gap="3" items="center">
      <SizableText flex={1} py="1-5" size="4" lineHeight="20px" fontWeight={isMaster ? '600' : undefined}>
        {label}
      </SizableText>
      <AppSwitch ariaLabel={label} checked={checked} onCheckedChange={onChange} />
    </XStack>
  );
}

/**
 * Controlled by the draft, so the description below the select changes with the choice, before
 * anything is saved.
 */
function FrequencySelector({ value, onChange }: { value: Frequency; onChange: (value: Frequency) => void }) {
  const { t } = useAppTranslation();
  const label = t('notifications.settings.frequency');
  return (
    <SettingsSection title={label}>
      <XStack>
        <OptionSelect<Frequency>
          ariaLabel={label}
          value={value}
          options={[
            { value: 'immediate', label: t('notifications.settings.frequencyImmediate') },
            { value: 'digest', label: t('notifications.settings.frequencyDigest') },
          ]}
          sheetHeight={40}
          onChange={onChange}
        />
      </XStack>
      <SizableText size="2" lineHeight="18px" color="textMuted" px="2">
        {t(
          value === 'digest'
            ? 'notifications.settings.digestDescription'
            : 'notifications.settings.immediateDescription',
        )}
      </SizableText>
    </SettingsSection>
  );
}
