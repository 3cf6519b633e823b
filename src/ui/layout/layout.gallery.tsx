import { XStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { BackButton } from './BackButton';

const noop = () => {};

export const sections: GallerySection[] = [
  {
    title: 'Back button',
    render: () => (
      <XStack>
        <BackButton onPress={noop} />
      </XStack>
    ),
  },
];
