import { SizableText, XStack, YStack } from 'tamagui';
import type { Photocard } from '@/domain/records/photocards';
import { BackButton } from '@/ui/layout/BackButton';
import { Badge } from '@/ui/text/Badge';
import { ActiveHeaderActions } from './ActiveHeaderActions';

/** Three buttons. Kept free without them, so that nothing moves when they appear. */
const ACTIONS_WIDTH = 3 * 44;

/** "pre-order_benefit" reads "Pre Order Benefit". */
const formatPhotocardType = (type: string) =>
  type
    .split(/[-_]/)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

interface PhotocardSlideHeaderProps {
  photocard: Photocard;
  positionLabel?: string;
  showActions: boolean;
}

export function PhotocardSlideHeader({ photocard, positionLabel, showActions }: PhotocardSlideHeaderProps) {
  return (
    <XStack minH={56} items="center" px="1">
      <XStack flex={1} minW={44}>
        <BackButton />
      </XStack>
      <YStack shrink={1} items="center">
        {positionLabel ? <Badge label={positionLabel} /> : null}
        {photocard.type ? (
          <SizableText size="2" lineHeight="18px" color="textMuted" numberOfLines={1}>
            {formatPhotocardType(photocard.type)}
          </SizableText>
        ) : null}
      </YStack>
      <XStack flex={1} minW={ACTIONS_WIDTH} justify="flex-end">
        {showActions ? <ActiveHeaderActions photocard={photocard} /> : null}
      </XStack>
    </XStack>
  );
}
