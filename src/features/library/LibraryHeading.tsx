/*
 * Sets a title beside an outlined button that creates something. The caller decides what creating
 * means and whether it is possible at the moment.
 */
import Lock from 'lucide-react-native/icons/lock';
import Plus from 'lucide-react-native/icons/plus';
import { useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { Heading, type HeadingLevel } from '@/ui/text/Heading';

interface LibraryHeadingProps {
  title: string;
  level: HeadingLevel;
  /** Shows a lock, and takes no presses. */
  isLocked: boolean;
  /**
   * Left out, it follows `isLocked`. Set to true, it turns the button off without showing the
   * lock.
   */
  disabled?: boolean;
  onCreate: () => void;
}

/** The title of the binders or of the goals, with the button that adds one. */
export function LibraryHeading({ title, level, isLocked, disabled = isLocked, onCreate }: LibraryHeadingProps) {
  // The title is added to the button's label because several headings can carry a button with the
  // same visible words.
  const { t } = useAppTranslation();
  // The plus is passed as a finished element and so needs its colour here, while `Lock` is passed
  // as a component.
  const accent = useTheme().primary.val;
  return (
    <XStack items="center" gap="3">
      <Heading level={level} flex={1} minW={0}>
        {title}
      </Heading>
      <Button
        aria-label={`${t('binder.create')}, ${title}`}
        variant="outlined"
        color={isLocked ? 'color' : 'primary'}
        icon={isLocked ? Lock : <Plus size={18} color={accent} />}
        disabled={disabled}

        onPress={onCreate}
      >
        {t('binder.create')}
      </Button>
    </XStack>
  );
}
