import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { SizableText, useTheme, XStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';
import { Heading, type HeadingLevel } from './Heading';

interface SectionHeaderProps {
  title: string;
  /** A number, or a text such as "12/40". */
  count?: number | string;
  /** A way on at the end of the row, such as "See all". */
  action?: { label: string; onPress: () => void };
  level?: HeadingLevel;
}

/** Unbreakable, so that the count stays with the last word of a long title. */
const COUNT_GAP = '\u00a0\u00a0';

/** The title row of a section, as high with an action as without. The screen gives it its side margins. */
export function SectionHeader({ title, count, action, level = 2 }: SectionHeaderProps) {
  const accent = useTheme().primary.val;
  return (
    <XStack minH={44} items="center" gap="3">
      <Heading level={level} flex={1} minW={0}>
        {title}
        {count === undefined ? null : (
          <SizableText fontSize="4" fontWeight="500" color="textMuted">{`${COUNT_GAP}${count}`}</SizableText>
        )}
      </Heading>
      {action ? (
        // A screen has several "See all": the title tells them apart.
        <BareButton aria-label={`${action.label}, ${title}`} minH={44} gap="0-5" rounded="2" onPress={action.onPress}>
          <SizableText size="4" fontWeight="600" color="primary">
            {action.label}
          </SizableText>
          <ChevronRight size={16} color={accent} />
        </BareButton>
      ) : null}
    </XStack>
  );
}
