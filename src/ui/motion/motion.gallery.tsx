import { SizableText, XStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { PressFeedback } from './PressFeedback';

const tile = { padding: 16, borderRadius: 12, backgroundColor: '#8883' };

export const sections: GallerySection[] = [
  {
    title: 'Press feedback',
    render: () => (
      <XStack gap="3">
        <PressFeedback role="button" style={tile}>
          <SizableText>Press me</SizableText>
        </PressFeedback>
        <PressFeedback role="button" disabled style={tile}>
          <SizableText color="textSubtle">Disabled</SizableText>
        </PressFeedback>
      </XStack>
    ),
  },
];
