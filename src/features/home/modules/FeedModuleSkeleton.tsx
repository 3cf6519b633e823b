/*
 * Draws grey shapes in the measures of the module they stand in for, so that little moves when the
 * content arrives. The promotions variant borrows the real banner's width, height and gap, while
 * the other has fixed sizes of its own.
 */
import { styled, View, XStack, YStack } from 'tamagui';
import { Card } from '@/ui/layout/Card';
import { BANNER_GAP, BANNER_HEIGHT, useBannerWidth } from './Banner';

const Shape = styled(View, { flexShrink: 0, borderRadius: 8, backgroundColor: 'surfaceMuted' });

/** The shapes of a module that is still to come: two banners, or an artist with her cards. */
export function FeedModuleSkeleton({ variant }: { variant: 'promotions' | 'stans' }) {
  // Read before the branch, though one variant doesn't need it: hooks must run in the same order
  // on every render.
  const bannerWidth = useBannerWidth();
  if (variant === 'promotions') {
    // Two banners at 85% of the screen can't both fit, so the second is cut off at the edge, as in
    // the real row.
    return (
      <XStack gap={BANNER_GAP} pl="4" overflow="hidden">
        <Shape width={bannerWidth} height={BANNER_HEIGHT} rounded={12} />
        <Shape width={bannerWidth} height={BANNER_HEIGHT} rounded={12} />
      </XStack>
    );
  }

  return (
    <Card gap={12} mx="4" p={12} overflow="hidden">
      <XStack items="center" gap={12}>
        <Shape width={48} height={48} rounded={24} />
        <YStack gap="2">
          <Shape width={120} height={14} />
          <Shape width={80} height={10} />
        </YStack>
      </XStack>
      <XStack gap={8}>
        {[0, 1, 2, 3].map((place) => (
          <YStack key={place} gap="1-5">
            <Shape width={80} height={120} />
            <Shape width={56} height={10} />
          </YStack>
        ))}
      </XStack>
    </Card>
  );
}
