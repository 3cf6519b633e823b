import { XStack } from 'tamagui';
import { BackButton } from '@/ui/layout/BackButton';
import { Heading } from '@/ui/text/Heading';
import { HEADER_END_WIDTH, HEADER_HEIGHT, HEADER_INSET, HEADER_TITLE_SIZE } from './headerLook';

/** The head of a screen whose route has none. The screen keeps it clear of the status bar. */
export function ScreenHeader({ title, onBack }: { title: string; onBack?: () => void }) {
  return (
    <XStack
      minH={HEADER_HEIGHT}
      items="center"
      pl={HEADER_INSET}
      pr={HEADER_END_WIDTH}
      borderBottomWidth={1}
      borderColor="borderColor"
    >
      <BackButton onPress={onBack} />
      <Heading level={1} flex={1} fontSize={HEADER_TITLE_SIZE} lineHeight="22px" text="center" numberOfLines={2}>
        {title}
      </Heading>
    </XStack>
  );
}
