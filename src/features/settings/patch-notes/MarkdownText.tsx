/*
 * Draws one element for each line that parseMarkdownLines returns, in order, without joining
 * neighbouring lines into paragraphs.
 */
import { SizableText, View, XStack, YStack } from 'tamagui';
import { Heading } from '@/ui/text/Heading';
import { type MarkdownLine, parseMarkdownLines } from './markdownLines';

const body = { size: '4', lineHeight: '21px' } as const;
const headings = {
  h1: { fontSize: '7', lineHeight: '26px' },
  h2: { fontSize: '6', lineHeight: '24px' },
  h3: { fontSize: '5', lineHeight: '22px', pt: '1' },
} as const;

export function MarkdownText({ content }: { content: string }) {
  return (
    <YStack gap="1">
      {parseMarkdownLines(content).map((line, index) => (
        <Line key={index} {...line} />
      ))}
    </YStack>
  );
}

function Line({ kind, text }: MarkdownLine) {
  switch (kind) {
    case 'blank':
      return <View height={6} />;
    case 'body':
      return <SizableText {...body}>{text}</SizableText>;
    case 'bullet':
      return (
        <XStack gap="2">
          <SizableText {...body} color="textMuted" aria-hidden>
            •
          </SizableText>
          <SizableText {...body} flex={1}>
            {text}
          </SizableText>
        </XStack>
      );
    // Only the three heading kinds are left here, which is why headings[kind] type-checks. A new
    // kind needs its own case or an entry in headings. All sizes keep level 2, so they differ in
    // looks but not in the outline for screen readers.
    default:
      return (
        <Heading level={2} {...headings[kind]}>
          {text}
        </Heading>
      );
  }
}
