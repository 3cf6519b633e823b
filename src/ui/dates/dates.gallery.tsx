/*
 * Shows sample texts of the date formatters as rows of name and result. The pattern rows use one
 * fixed local afternoon, so they change only with the app's language and the device's region,
 * while the relative rows count from the moment the section was mounted.
 */
import { useState } from 'react';
import { SizableText, XStack, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { formatDate } from './formatDate';
import { formatRelativeTime, formatTimeLeft } from './relativeTime';

const HOUR = 3_600_000;
const AFTERNOON = new Date(2024, 2, 5, 16, 5);

function DateTexts() {
  const [now] = useState(() => Date.now());
  // The countdown rounds 5.9 hours down to 5, and 'soon' names no moment, so its empty text
  // becomes a dash.
  const texts = {
    PP: formatDate(AFTERNOON, 'PP'),
    P: formatDate(AFTERNOON, 'P'),
    p: formatDate(AFTERNOON, 'p'),
    PPp: formatDate(AFTERNOON, 'PPp'),
    'MMM yyyy': formatDate(AFTERNOON, 'MMM yyyy'),
    Past: formatRelativeTime(now - 72 * HOUR),
    Future: formatRelativeTime(now + 2 * HOUR),
    'Time left': formatTimeLeft(now + 5.9 * HOUR),
    'Not a time': formatRelativeTime('soon') || '-',
  };
  return (
    <YStack gap="1">
      {Object.entries(texts).map(([name, text]) => (
        <XStack key={name} justifyContent="space-between">
          <SizableText color="textMuted">{name}</SizableText>
          <SizableText>{text}</SizableText>
        </XStack>
      ))}
    </YStack>
  );
}

export const sections: GallerySection[] = [{ title: 'Dates and times', render: () => <DateTexts /> }];
