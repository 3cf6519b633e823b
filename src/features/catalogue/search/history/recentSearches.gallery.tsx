/*
 * Shows the recent searches carousel in the gallery, fed by the real history store.
 */
import { SizableText, View } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { RecentSearchesCarousel } from './RecentSearchesCarousel';

export const sections: GallerySection[] = [
  {
    title: 'Recently opened',
    // The carousel pads itself by 16, and the negative margin cancels that to align it with the
    // text.
    render: () => (
      <>
        <SizableText color="textMuted">Appears once something has been opened from a search.</SizableText>
        <View mx={-16}>
          <RecentSearchesCarousel />
        </View>
      </>
    ),
  },
];
