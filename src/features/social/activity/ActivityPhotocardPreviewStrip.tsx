import { useTheme, XStack } from 'tamagui';
import type { ActivityPhotocard } from '@/domain/records/feed';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

const MAX_CARDS = 4;

const looks = {
  /** Two pictures to a row, at the end of their entry. */
  compact: { surface: 'avatar', picture: { width: 36, height: 52 }, strip: { width: 76, justify: 'flex-end' } },
  regular: { surface: 'list', picture: { width: 44, height: 64 }, strip: {} },
} as const;

interface PreviewStripProps {
  photocards: ActivityPhotocard[];
  size?: keyof typeof looks;
}

/** The first cards of an entry, as pictures only: a press on one is a press on the entry. */
export function ActivityPhotocardPreviewStrip({ photocards, size = 'regular' }: PreviewStripProps) {
  const theme = useTheme();
  const { surface, picture, strip } = looks[size];
  const uris = photocards
    .slice(0, MAX_CARDS)
    .flatMap(({ imageVariants, image }) => resolveImageForSurface(surface, imageVariants, image) ?? []);
  if (uris.length === 0) return null;

  return (
    <XStack flexWrap="wrap" gap={4} {...strip}>
      {uris.map((uri, place) => (
        <AppImage
          key={place}
          uri={uri}
          backgroundColor={theme.surfaceStrong.val}
          containerStyle={{ ...picture, borderRadius: 6 }}
        />
      ))}
    </XStack>
  );
}
