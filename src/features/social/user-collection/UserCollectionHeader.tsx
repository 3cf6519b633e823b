/*
 * Renders the block above the card grid: notices about being offline first, then Sort and Filter
 * side by side. It holds no state. The page data decides which notices appear and whether the
 * buttons work, the filter state decides which button looks active, and a press just calls back to
 * the owner, which opens the sheet.
 */
import type { LucideIcon } from 'lucide-react-native';
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import ListFilter from 'lucide-react-native/icons/list-filter';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { DEFAULT_COLLECTION_SORT } from '@/domain/collection/filters';
import { type CollectionFilterState, hasActiveFilters } from '@/features/collection/filters/filterState';
import { OfflineSyncBanner } from '@/features/offline/banner/OfflineSyncBanner';
import { describeActive } from '@/ui/choices/describeActive';
import { getToggleLook } from '@/ui/choices/toggleLook';
import { Button } from '@/ui/forms/Button';
import type { UserCollectionPageData } from './useUserCollectionPageData';

interface UserCollectionHeaderProps {
  page: UserCollectionPageData;
  view: CollectionFilterState;
  onOpenSort: () => void;
  onOpenFilter: () => void;
}

/** Above the cards: what the device holds of them, Sort and Filter. */
export function UserCollectionHeader({ page, view, onOpenSort, onOpenFilter }: UserCollectionHeaderProps) {
  const { t } = useAppTranslation();
  // Both buttons rest during a cooldown. In `useUserCollection` other filters mean another query
  // key, and a key not used before carries no error that would hold its request back.
  const { source, isPersonalCollection, isOffline, isRateLimitCoolingDown: controlsDisabled } = page;
  // Takes all three conditions. `useOfflineSource` reports no next page, so its copy doesn't get
  // this line; a source that has loaded 60 of 200 cards when the connection goes does, with those
  // two numbers.
  const isPartial = isPersonalCollection && isOffline && source.hasNextPage;
  return (
    <YStack px="4" pt="4" pb="3" gap="3">
      {isOffline ? <OfflineSyncBanner enabled={isPersonalCollection} isOffline /> : null}
      {isPartial && (
        <SizableText size="3" lineHeight="19px" color="textMuted">
          {t('offline.partialCollection', { loaded: source.photocards.length, total: source.collectionTotal })}
        </SizableText>
      )}
      <XStack gap="2">
        <ControlButton
          icon={ArrowUpDown}
          label={t('common.sort')}
          isActive={view.sort !== DEFAULT_COLLECTION_SORT}
          disabled={controlsDisabled}
          onPress={onOpenSort}
        />
        <ControlButton
          icon={ListFilter}
          label={t('common.filter')}
          isActive={hasActiveFilters(view)}
          disabled={controlsDisabled}
          onPress={onOpenFilter}
        />
      </XStack>
    </YStack>
  );
}

interface ControlButtonProps {
  icon: LucideIcon;
  label: string;
  isActive: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * What is left in `button` is the icon, `disabled` and `onPress`. Growing from a basis of zero
 * gives both buttons the same width, however long their labels are in a given language.
 */
function ControlButton({ label, isActive, ...button }: ControlButtonProps) {
  return (
    <Button {...button} flex={1} flexBasis={0} {...getToggleLook(isActive)} {...describeActive(isActive)}>
      {label}
    </Button>
  );
}
