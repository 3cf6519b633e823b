import { SizableText, View } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { ScanContentHint } from './ScanContentHint';
import { RecentSearchesCarousel } from './search/history/RecentSearchesCarousel';

export const sections: GallerySection[] = [
  {
    title: 'Recently opened',
    render: () => (
      <>
        <SizableText color="textMuted">Appears once something has been opened from a search.</SizableText>
        <View mx={-16}>
          <RecentSearchesCarousel />
        </View>
      </>
    ),
  },
  {
    title: 'Scan hint',
    render: () => (
      <>
        <View self="flex-start">
          <ScanContentHint source="gallery" variant="compact" />
        </View>
        <ScanContentHint source="gallery" />
      </>
    ),
  },
];
