/*
 * Draws the owner's three header buttons: settings, the switch between reading and editing, and
 * deletion. Edit mode and saving belong to the parent and come in as props, so the toggle merely
 * reports a press. Deletion has its own hook, which hands back one async action and a pending flag
 * for the spinner. That action asks first, then deletes, tells the parent, shows a toast and goes
 * back to the library, and it stops at the first step that is declined or fails.
 */
import { router } from 'expo-router';
import Eye from 'lucide-react-native/icons/eye';
import Pencil from 'lucide-react-native/icons/pencil';
import Settings from 'lucide-react-native/icons/settings';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { useTheme, XStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import { playImpactHaptic } from '@/platform/haptics';
import { useConfirm } from '@/ui/alert/useConfirm';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { useToast } from '@/ui/toast/useToast';
import { useDeleteBinder } from '../binders/mutations';
import { useFailureAlert } from './useFailureAlert';

interface BinderHeaderActionsProps {
  binderId: string;
  isEditMode: boolean;
  isSaving: boolean;
  onToggleEditMode: () => void;
  onDeleted: () => void;
}

/** What the owner of a binder finds in its header. */
export function BinderHeaderActions(props: BinderHeaderActionsProps) {
  const { binderId, isEditMode, isSaving, onToggleEditMode, onDeleted } = props;
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const deletion = useBinderDeletion(binderId, onDeleted);
  // The icon shows where a press leads, not the present state: the eye while editing, the pencil
  // while reading. During a save the spinner takes its place.
  const toggleIcon = isEditMode ? (
    <Eye size={22} color={theme.primary.val} />
  ) : (
    <Pencil size={20} color={theme.color.val} />
  );

  return (
    <XStack>
      <HeaderIconButton
        ariaLabel={t('binder.settings')}
        icon={<Settings size={20} color={theme.color.val} />}
        onPress={() => navigate(routes.binderSettings(binderId))}
      />
      <HeaderIconButton
        ariaLabel={t(isEditMode ? 'a11y.stopEditingBinder' : 'a11y.editBinder')}
        icon={isSaving ? <AppSpinner aria-hidden /> : toggleIcon}
        isLoading={isSaving}
        onPress={onToggleEditMode}
      />
      <HeaderIconButton
        ariaLabel={t('a11y.deleteBinder')}
        icon={deletion.isPending ? <AppSpinner aria-hidden /> : <Trash2 size={20} color={theme.danger.val} />}
        isLoading={deletion.isPending}
        onPress={handleAsyncAction(deletion.askAndDelete, 'mutation.success')}
      />
    </XStack>
  );
}

function useBinderDeletion(binderId: string, onDeleted: () => void) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const alertFailure = useFailureAlert();
  const confirm = useConfirm();
  const isStillHere = useStillHere();
  const { mutateAsync: deleteBinder, isPending } = useDeleteBinder();

  const askAndDelete = async () => {
    playImpactHaptic('medium');
    const isConfirmed = await confirm({
      title: t('binder.deleteConfirm.title'),
      message: t('binder.deleteConfirm.message'),
      confirmText: t('binder.deleteConfirm.confirm'),
      isDestructive: true,
    });
    if (!isConfirmed) return;

    try {
      await deleteBinder(binderId);
    } catch (error) {
      // The error goes to the alert and is not thrown on. Returning here skips `onDeleted`, the
      // success toast and the navigation, so a binder that could not be deleted stays open.
      return alertFailure(t('binder.deleteError.title'), error);
    }
    // Reached only once the deletion has succeeded, and before the check below, so the parent
    // hears of it even if the user has moved on.
    onDeleted();
    playImpactHaptic('heavy');
    toast({
      title: t('binder.deleteSuccess.title'),
      message: t('binder.deleteSuccess.message'),
    });
    // Asked after the awaits, because the user may have left while the dialog or the request was
    // open. A late answer must not pull them away from another screen.
    if (isStillHere()) router.dismissTo(routes.library());
  };

  return { askAndDelete, isPending };
}
