import { SizableText, styled, YStack } from 'tamagui';

/** A sentence that explains a control or a state. */
export const TradingNote = styled(SizableText, { size: '3', lineHeight: '19px', color: 'textMuted' });

/** What a collector should know before going on. */
export function TradingWarning({ title, children }: { title?: string; children: string }) {
  return (
    <YStack gap="1" p="3" rounded="3" borderWidth={1} borderColor="yellow6" bg="warningBg">
      {title ? (
        <TradingNote color="warningText" fontWeight="700">
          {title}
        </TradingNote>
      ) : null}
      <TradingNote color="warningText">{children}</TradingNote>
    </YStack>
  );
}
