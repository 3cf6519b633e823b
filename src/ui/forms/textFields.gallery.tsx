/*
 * Shows the text inputs side by side in the gallery: empty, filled, disabled, marked as wrong and
 * multi-line. Samples with a `defaultValue` keep their own text, while the search field is
 * controlled and gets its state from a small component.
 */
import { useState } from 'react';
import { YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { AppInput } from './AppInput';
import { AppTextArea } from './AppTextArea';
import { PasswordInput } from './PasswordInput';
import { SearchField } from './SearchField';

function SearchSample() {
  const [search, setSearch] = useState('');
  return <SearchField value={search} onChangeText={setSearch} placeholder="Search your cards" />;
}

/**
 * The last entry passes `SearchSample` itself as `render`, so its `useState` follows the rules of
 * hooks for whoever runs it: mount it as a component, or call it on each draw in the same order.
 */
export const sections: GallerySection[] = [
  {
    title: 'Text fields',
    render: () => (
      <YStack gap="3">
        <AppInput placeholder="Search for an artist" aria-label="Empty field" />
        <AppInput defaultValue="Aurora Lane" aria-label="Filled field" />
        <PasswordInput />
        <AppInput defaultValue="not-an-address" borderColor="danger" aria-label="Field with an error" />
        <AppInput defaultValue="Can't be changed" disabled aria-label="Disabled field" />
        <AppTextArea placeholder="Tell other collectors about yourself" aria-label="Empty text area" />
        <AppTextArea defaultValue="Can't be changed" disabled aria-label="Disabled text area" />
        <AppTextArea rows={4} defaultValue={'Mostly debut albums.\nI answer in the evening.'} aria-label="Text area" />
      </YStack>
    ),
  },
  { title: 'Search field', render: SearchSample },
];
