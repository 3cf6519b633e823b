/*
 * Draws one hit as a pressable row: picture, title, optional subtitle, proposal badge, and a
 * chevron that gives way to a spinner while the hit's page opens.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { memo } from 'react';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import type { SearchResult } from '@/domain/records/search';
import { BareButton } from '@/ui/forms/BareButton';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { CatalogueProposalStatusBadge } from '../CatalogueProposalStatusBadge';
import { SearchAvatar } from './SearchAvatar';

/**
 * A minimum, not a fixed height, so larger content can stretch the row. The list also uses it as
 * its size estimate.
 */
export const RESULT_HEIGHT = 60;

interface SearchResultItemProps {
  item: SearchResult;
  /** Its page is opening. */
  isPending: boolean;
  onPress: (item: SearchResult) => void;
}

/**
 * The memo only helps while `item` and `onPress` keep their identity, so callers should pass a
 * stable handler and let the row supply the item.
 */
export const SearchResultItem = memo(function SearchResultItem({ item, isPending, onPress }: SearchResultItemProps) {
  const chevronColor = useTheme().textSubtle.val;
  const { type, title, subtitle, image, imageVariants, proposal } = item;

  // A pending row gets no `onPress` at all, because the aria attributes only announce the state
  // and wouldn't stop a second tap. The trailing box is 20 wide in both states, so swapping
  // chevron and spinner doesn't shift the title.
  return (
    <BareButton
      aria-disabled={isPending}
      aria-busy={isPending}
      width="100%"
      minH={RESULT_HEIGHT}
      gap="3"
      px={16}
      bg="transparent hover:surfaceMuted"
      outlineOffset={-2}
      {...(isPending ? { opacity: 0.6 } : { onPress: () => onPress(item) })}
    >
      <SearchAvatar type={type} name={title} image={resolveImageForSurface('avatar', imageVariants, image)} size={48} />
      <YStack flex={1} minW={0}>
        <SizableText size="5" lineHeight="22px" fontWeight="600" text="left" numberOfLines={1}>
          {title}
        </SizableText>
        {subtitle ? (
          <SizableText size="3" lineHeight="18px" color="textMuted" text="left" numberOfLines={1}>
            {subtitle}
          </SizableText>
        ) : null}
      </YStack>
      <CatalogueProposalStatusBadge proposal={proposal} />
      <View width={20} items="flex-end">
        {isPending ? <AppSpinner aria-hidden /> : <ChevronRight size={16} color={chevronColor} />}
      </View>
    </BareButton>
  );
});
