/*
 * Lists sample date fields for the gallery, each working on its own value.
 */
import { useState } from 'react';
import { YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { AppDateField } from './AppDateField';

/**
 * Holds the value, so that an example can be edited in place.
 */
function DateFieldExample({ label, initial, required }: { label: string; initial: string; required?: boolean }) {
  const [value, setValue] = useState(initial);
  return <AppDateField accessibilityLabel={label} value={value} onValueChange={setValue} required={required} />;
}

export const sections: GallerySection[] = [
  {
    title: 'Date fields',
    // Covers an empty value, an ordinary day, a leap day and a day that doesn't exist: 2024 has a
    // 29 February but no 30.
    render: () => (
      <YStack gap="3">
        <DateFieldExample label="Birthday" initial="" />
        <DateFieldExample label="Debut date" initial="2024-03-05" />
        <DateFieldExample label="Release date" initial="2024-02-29" required />
        <DateFieldExample label="No real day" initial="2024-02-30" />
      </YStack>
    ),
  },
];
