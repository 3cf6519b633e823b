/*
 * Draws a button the size and shape of a binder page, with a plus and a caption, which asks for
 * one more page. Its outline and icon colour come from the binder's `look`, so that it fits the
 * pages beside it.
 */
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { Pressable } from 'react-native';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { BinderLook } from './binderLook';

interface AddPageButtonProps {
  look: BinderLook;
  /**
   * While true the button takes no presses, so a second tap can't ask for another page; it stays
   * dimmed and is announced as busy.
   */
  isBusy: boolean;
  onPress: () => void;
}

/** The outline of one more page, behind the last. */
export function AddPageButton({ look, isBusy, onPress }: AddPageButtonProps) {
  const { t } = useAppTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t('a11y.addPage')}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={({ pressed }) => [look.styles.newPage, (pressed || isBusy) && { opacity: 0.7 }]}
    >
      <CirclePlus size={48} strokeWidth={1.5} color={look.iconColor} />
      <SizableText size="5" fontWeight="600" color="textMuted">
        {t('a11y.addPage')}
      </SizableText>
    </Pressable>
  );
}
