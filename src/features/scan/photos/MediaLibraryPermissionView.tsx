/*
 * Stands in for photos when access to the library is not granted. It holds no state: the parent
 * passes in whether the system may still ask, and that picks the label and the action of the first
 * button.
 */
import Images from 'lucide-react-native/icons/images';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { StateLayout } from '@/ui/states/StateLayout';

interface MediaLibraryPermissionViewProps {
  /** Once the system no longer asks, only its settings help. */
  canAskAgain: boolean;
  /**
   * Called by the first button when `canAskAgain` is false; while it is true, that button asks for
   * the permission instead.
   */
  onOpenSettings: () => void;
  onRequestPermission: () => void;
}

export function MediaLibraryPermissionView({
  canAskAgain,
  onOpenSettings,
  onRequestPermission,
}: MediaLibraryPermissionViewProps) {
  const { t } = useAppTranslation();
  return (
    <StateLayout
      icon={Images}
      tone="neutral"
      title={t('scan.libraryPermissionTitle')}
      text={t('scan.libraryPermissionMessage')}
    >
      <Button theme="active" onPress={canAskAgain ? onRequestPermission : onOpenSettings}>
        {canAskAgain ? t('scan.grantLibraryPermission') : t('a11y.openSettings')}
      </Button>
      <Button variant="outlined" onPress={onRequestPermission}>
        {t('scan.imageSourceTitle')}
      </Button>
    </StateLayout>
  );
}
