/*
 * Lays out the bar above a card in three columns: the back button, the position badge over the
 * type label, and the actions. The caller decides through `showActions` when the actions mount.
 */
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { getPhotocardTypeLabel } from '@/features/photocards/photocardTypeLabel';
import { BackButton } from '@/ui/layout/BackButton';
import { Badge } from '@/ui/text/Badge';
import { ActiveHeaderActions } from './ActiveHeaderActions';

/** Three buttons. Kept free without them, so that nothing moves when they appear. */
const ACTIONS_WIDTH = 3 * 44;

interface PhotocardSlideHeaderProps {
  photocard: Photocard;
  positionLabel?: string;
  showActions: boolean;
}

export function PhotocardSlideHeader({ photocard, positionLabel, showActions }: PhotocardSlideHeaderProps) {
  const { t } = useAppTranslation();
  // The outer columns share the spare room equally, which centres the middle one. When the room
  // runs short, the right column stops at 132 while the left can go down to 44, so the middle
  // moves to the left.
  return (
    <XStack minH={56} items="center" px="1">
      <XStack flex={1} minW={44}>
        <BackButton />
      </XStack>
      <YStack shrink={1} items="center">
        {positionLabel ? <Badge label={positionLabel} /> : null}
        {photocard.type ? (
          <SizableText size="2" lineHeight="18px" color="textMuted" numberOfLines={1}>
            {getPhotocardTypeLabel(t, photocard.type)}
          </SizableText>
        ) : null}
      </YStack>
      <XStack flex={1} minW={ACTIONS_WIDTH} justify="flex-end">
        {showActions ? <ActiveHeaderActions photocard={photocard} /> : null}
      </XStack>
    </XStack>
  );
}
