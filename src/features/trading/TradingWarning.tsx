/*
 * Draws a bordered warning box with one plain string as its text; a missing or empty title leaves
 * out the bold line above it.
 */
import { YStack } from 'tamagui';
import { Note } from '@/ui/text/Note';

/** What a collector should know before going on. */
export function TradingWarning({ title, children }: { title?: string; children: string }) {
  return (
    <YStack gap="1" p="3" rounded="3" borderWidth={1} borderColor="yellow6" bg="warningBg">
      {title ? (
        <Note color="warningText" fontWeight="700">
          {title}
        </Note>
      ) : null}
      <Note color="warningText">{children}</Note>
    </YStack>
  );
}
