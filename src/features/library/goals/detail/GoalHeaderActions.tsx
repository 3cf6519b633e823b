/*
 * Draws the pencil and the bin in a goal's header, and leaves what they do to the caller. While
 * `deleting` is set, a spinner takes the place of the bin.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface GoalHeaderActionsProps {
  disabled?: boolean;
  /**
   * Changes the delete button alone; the edit button heeds `disabled`, so a caller sets both
   * during a deletion.
   */
  deleting?: boolean;
  /**
   * Both handlers may be left out, as in a header that is only shown disabled: a press then calls
   * nothing.
   */
  onEdit?: () => void;
  onDelete?: () => void;
}

export function GoalHeaderActions({ disabled = false, deleting = false, onEdit, onDelete }: GoalHeaderActionsProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  return (
    <XStack>
      <HeaderIconButton
        ariaLabel={t('goals.edit')}
        icon={<Pencil size={20} color={theme.color.val} />}
        disabled={disabled}
        onPress={() => onEdit?.()}
      />
      <HeaderIconButton
        ariaLabel={t('goals.delete')}
        icon={deleting ? <AppSpinner aria-hidden /> : <Trash2 size={20} color={theme.danger.val} />}
        disabled={disabled}
        isLoading={deleting}
        onPress={() => onDelete?.()}
      />
    </XStack>
  );
}
