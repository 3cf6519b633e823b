/*
 * Lists the scan hint for the component gallery, first in its compact variant, then with no
 * variant given.
 */
import { View } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { ScanContentHint } from './ScanContentHint';

export const sections: GallerySection[] = [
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
