/*
 * A sample pager with a row of chips below it. Swipes and chips write the same `page` state, which
 * returns to the pager as `activeKey`, so the two can't disagree.
 */
import { useState } from 'react';
import { View, XStack, YStack } from 'tamagui';
import { Chip } from '@/ui/choices/Chip';
import type { GallerySection } from '@/ui/gallery';
import { Heading } from '@/ui/text/Heading';
import { Pager } from './Pager';

/**
 * Each string is item and key in one, so `setPage` can serve as `onSettle` directly: it takes the
 * item and ignores the index that follows.
 */
const PAGES = ['1', '2', '3', '4'];

function PagerSample() {
  const [page, setPage] = useState('1');
  return (
    <YStack items="center" gap="2">
      <View height={120}>
        <Pager
          glide
          items={PAGES}
          getKey={(key) => key}
          activeKey={page}
          onSettle={setPage}
          width={280}
          label="Sample pages"
          renderPage={(key) => (
            <View height={120} mx="1" items="center" justify="center" rounded="3" bg="surfaceMuted">
              <Heading level={3}>{`Page ${key}`}</Heading>
            </View>
          )}
        />
      </View>
      <XStack role="radiogroup" aria-label="Page" gap="2">
        {PAGES.map((key) => (
          <Chip key={key} role="radio" label={key} selected={key === page} onPress={() => setPage(key)} />
        ))}
      </XStack>
    </YStack>
  );
}

export const sections: GallerySection[] = [{ title: 'Pager', render: PagerSample }];
