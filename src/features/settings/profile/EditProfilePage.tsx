/*
 * Lets the signed-in user edit the profile through one ProfileEditor. The user comes from the auth
 * store and the stored profile from a query; useProfileEditor takes both and returns the editor to
 * call and the state to draw. Fields and lists send their changes to the editor, and the form's
 * button saves them, whereas a chosen photo goes to replaceAvatar at once. Both paths end in the
 * same kind of error alert.
 */
import Camera from 'lucide-react-native/icons/camera';
import { SizableText, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { useProfile } from '@/features/collectors/queries';
import { Button } from '@/ui/forms/Button';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Card } from '@/ui/layout/Card';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { SettingsForm } from '@/ui/settings/SettingsForm';
import { Heading } from '@/ui/text/Heading';
import { useToast } from '@/ui/toast/useToast';
import { AwaitedPart } from '../AwaitedPart';
import { useErrorAlert } from '../useErrorAlert';
import { FavoritesOrderSection } from './FavoritesOrderSection';
import type { ProfileEditor, ProfileEditorState } from './ProfileEditor';
import { ProfileFields } from './ProfileFields';
import { usePhotoChoice } from './usePhotoChoice';
import { useProfileEditor } from './useProfileEditor';

type Editing = { editor: ProfileEditor; state: ProfileEditorState };

/** Photo, texts, country and the order of the favourites. After a failure the draft stays, for another try. */
export function EditProfilePage() {
  const user = useAuthStore((state) => state.user);
  // The key ties all hook state below to one account: another user id mounts the content anew, so
  // no draft passes from one user to the next. Without a user nothing is drawn.
  return user && <EditProfilePageContent key={user.id} user={user} />;
}

function EditProfilePageContent({ user }: { user: SessionUser }) {
  const { t } = useAppTranslation();
  const toast = useToast();
  const showProfileError = useErrorAlert();
  const profile = useProfile(user.id);
  // profile.data is undefined until the query answers. The parts that depend on it therefore look
  // at state.isHydrated, and the favourites show AwaitedPart with the query until then.
  const { editor, state } = useProfileEditor(user, profile.data);

  const saveProfile = async () => {
    // Asks the editor at the moment of the press, because the state captured by this render may be
    // older than the latest change.
    if (!editor.getState().canSave) return;
    try {
      // The toast has to wait for this promise. A rejection goes to the alert and is not passed on
      // to handleAsyncAction.
      await editor.save();
      toast.toast({ title: t('settings.account.successTitle'), message: t('settings.account.profile.success') });
    } catch (error) {
      showProfileError(error);
    }
  };
  const onPress = handleAsyncAction(saveProfile, 'profile.saveProfile');

  return (
    <SettingsForm save={{ label: t('save'), isEnabled: state.canSave, isSaving: state.isSaving, onPress }}>
      <ProfilePhoto user={user} editor={editor} state={state} />
      <ProfileFields
        values={state.values}
        isLoaded={state.isHydrated}
        isSaving={state.isSaving}
        onChange={(field, text) => editor.setField(field, text)}
      />
      <Card gap="4" mt="2" p="4">
        <YStack gap="1">
          <Heading level={2} fontSize="5">
            {t('settings.account.profile.favoritesOrder')}
          </Heading>
          <SizableText size="2" lineHeight="18px" color="textMuted">
            {t('settings.account.profile.favoritesOrderSubtitle')}
          </SizableText>
        </YStack>
        {state.isHydrated ? <Favorites editor={editor} state={state} /> : <AwaitedPart query={profile} />}
      </Card>
    </SettingsForm>
  );
}

function ProfilePhoto({ user, editor, state }: Editing & { user: SessionUser }) {
  const { t } = useAppTranslation();
  const showProfileError = useErrorAlert();
  const choosePhoto = usePhotoChoice();
  const { avatarUri, values, isUploadingAvatar, isSaving } = state;
  // A draft of blanks counts as no name: '  ' trims to nothing and the saved name is shown, while
  // ' Sky ' is shown as 'Sky'. The draft itself keeps its blanks.
  const displayUsername = values.displayUsername.trim() || user.displayUsername;

  // Choosing and uploading are wrapped together, so the guard treats them as one action.
  const { run } = useGuardedAction(async () => {
    const photo = await choosePhoto();
    // Without a photo this ends quietly. The catch belongs to the upload alone, so an error while
    // choosing does not raise this alert.
    if (photo) await editor.replaceAvatar(photo).catch(showProfileError);
  });

  return (
    <YStack items="center" gap="3">
      <UserAvatar size={96} user={{ username: user.username, displayUsername, image: avatarUri }} />
      <Button
        variant="outlined"
        icon={isUploadingAvatar ? BusyIcon : Camera}
        disabled={isUploadingAvatar || isSaving}
        aria-busy={isUploadingAvatar}
        onPress={handleAsyncAction(() => run(), 'profile.pickAndUploadAvatar')}
      >
        {t(isUploadingAvatar ? 'settings.account.profile.uploadingPhoto' : 'settings.account.profile.changePhoto')}
      </Button>
    </YStack>
  );
}

/**
 * moveStan and moveBias are handed over detached from the editor, so they must not depend on being
 * called as its methods; a plain method that uses `this` would break here. Each list gets its own
 * ids and mover, and both learn of a running save.
 */
function Favorites({ editor, state }: Editing) {
  const { t } = useAppTranslation();
  return (
    <>
      <FavoritesOrderSection
        kind="artist"
        title={t('settings.account.profile.stans')}
        emptyMessage={t('settings.account.profile.emptyStans')}
        ids={state.orderedStanIds}
        isSaving={state.isSaving}
        onMove={editor.moveStan}
      />
      <FavoritesOrderSection
        kind="member"
        title={t('settings.account.profile.biases')}
        emptyMessage={t('settings.account.profile.emptyBiases')}
        ids={state.orderedBiasIds}
        isSaving={state.isSaving}
        onMove={editor.moveBias}
      />
    </>
  );
}
