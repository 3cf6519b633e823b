/*
 * Shows a page's name as plain text, or while editing as a field with arrows to move the page and
 * a button to delete it. It keeps no state: each keystroke goes up through `onRename` and returns
 * as `name`, and the buttons report the page's id. Since it is memoised, it skips a redraw of its
 * parent only if the callbacks it gets stay the same.
 */
import type { LucideIcon } from 'lucide-react-native';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { memo } from 'react';
import { SizableText, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppInput } from '@/ui/forms/AppInput';
import { BareButton } from '@/ui/forms/BareButton';

const MAX_WIDTH = 280;
const MAX_NAME_LENGTH = 30;

interface BinderPageNameProps {
  pageId: string;
  name: string;
  isEditing: boolean;
  /**
   * Counted from 0. With three pages the previous arrow is disabled at 0 and the next arrow at 2;
   * with a single page neither is drawn.
   */
  position: number;
  pageCount: number;
  canDelete: boolean;
  onRename: (pageId: string, name: string) => void;
  /**
   * A step of -1 goes towards the first page, 1 towards the last.
   */
  onMove: (pageId: string, step: -1 | 1) => void;
  onDelete: (pageId: string) => void;
}

/** The line above a page: its name and, while editing, its controls. On the page's edge they would cover cards. */
export const BinderPageName = memo(function BinderPageName(props: BinderPageNameProps) {
  const { pageId, name, isEditing, position, pageCount, canDelete, onRename, onMove, onDelete } = props;
  const { t } = useAppTranslation();

  if (!isEditing) {
    // A name of blanks counts as none and draws nothing. Trimming happens only here: the field
    // below shows the name as typed, or the space after "Tour" would vanish before a second word
    // could follow.
    return name.trim() ? (
      <SizableText maxW={MAX_WIDTH} size="5" fontWeight="700" numberOfLines={1}>
        {name.trim()}
      </SizableText>
    ) : null;
  }

  return (
    <XStack width="100%" items="center" justify="center" gap="2">
      {pageCount > 1 && (
        <PageButton
          label={t('a11y.movePagePrevious')}
          icon={ChevronLeft}
          disabled={position === 0}
          onPress={() => onMove(pageId, -1)}
        />
      )}
      <AppInput
        flex={1}
        minW={0}
        maxW={MAX_WIDTH}
        textAlign="center"
        aria-label={t('binder.pageNameLabel')}
        placeholder={t('binder.pageNamePlaceholder')}
        maxLength={MAX_NAME_LENGTH}
        value={name}
        onChangeText={(typed) => onRename(pageId, typed)}
      />
      {pageCount > 1 && (
        <PageButton
          label={t('a11y.movePageNext')}
          icon={ChevronRight}
          disabled={position === pageCount - 1}
          onPress={() => onMove(pageId, 1)}
        />
      )}
      {canDelete && (
        <PageButton label={t('a11y.deletePage')} icon={Trash2} isDestructive onPress={() => onDelete(pageId)} />
      )}
    </XStack>
  );
});

interface PageButtonProps {
  label: string;
  icon: LucideIcon;
  disabled?: boolean;
  isDestructive?: boolean;
  onPress: () => void;
}

/**
 * `disabled` stops the press, while `aria-disabled` tells assistive technology about it. Without
 * `disabled`, as on the delete button, the button is active.
 */
function PageButton({ label, icon: Icon, disabled, isDestructive, onPress }: PageButtonProps) {
  const theme = useTheme();
  return (
    <BareButton
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      opacity={disabled ? 0.35 : '1 press:0.7'}
      width={44}
      height={44}
      rounded={1000}
      bg={isDestructive ? 'dangerBg' : 'surfaceStrong'}
      onPress={onPress}
    >
      <Icon size={20} color={isDestructive ? theme.danger.val : theme.color.val} />
    </BareButton>
  );
}
