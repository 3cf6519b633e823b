/*
 * Puts together the heading of an album's cards, the badges for the filters in force and the sheet
 * that edits them. The filters belong to the caller and come back through one change handler,
 * while only the open state of the sheet lives here. The choices on offer are derived from the
 * album once and shared by the sheet and the badges, so both use the same names. A reset beside
 * the badges takes effect at once, unlike the one in the sheet, which waits to be applied.
 */
import { useMemo, useState } from 'react';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { Button } from '@/ui/forms/Button';
import { Badge } from '@/ui/text/Badge';
import { PhotocardsHeader } from '../../detail/PhotocardsHeader';
import { AlbumPhotocardFilterSheet } from './AlbumPhotocardFilterSheet';
import {
  type AlbumFilterOptions,
  type AlbumPhotocardFilters,
  createEmptyAlbumPhotocardFilters,
  deriveAlbumPhotocardFilterOptions,
  formatSelectedMemberNames,
  hasActiveAlbumPhotocardFilters,
} from './filters';

interface AlbumPhotocardsHeaderProps {
  album: AlbumDetail;
  filters: AlbumPhotocardFilters;
  onChange: (filters: AlbumPhotocardFilters) => void;
}

/** The title of an album's cards, with all that shows and changes their filters. */
export function AlbumPhotocardsHeader({ album, filters, onChange }: AlbumPhotocardsHeaderProps) {
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // Deriving sorts and deduplicates the members, so it is done again only for another album
  // object, not each time the sheet opens or a filter changes.
  const options = useMemo(() => deriveAlbumPhotocardFilterOptions(album), [album]);
  return (
    <YStack gap="1">
      <PhotocardsHeader
        hasActiveFilters={hasActiveAlbumPhotocardFilters(filters)}
        onOpenFilter={() => setIsSheetOpen(true)}
      />
      <ActiveAlbumFilterSummary
        filters={filters}
        options={options}
        onReset={() => onChange(createEmptyAlbumPhotocardFilters())}
      />
      <AlbumPhotocardFilterSheet
        open={isSheetOpen}
        onOpenChange={setIsSheetOpen}
        filters={filters}
        options={options}
        onApply={onChange}
      />
    </YStack>
  );
}

interface ActiveAlbumFilterSummaryProps {
  filters: AlbumPhotocardFilters;
  options: AlbumFilterOptions;
  onReset: () => void;
}

function ActiveAlbumFilterSummary({ filters, options, onReset }: ActiveAlbumFilterSummaryProps) {
  const { t } = useAppTranslation();
  // Names follow the order in which the members were chosen. An id that the options don't hold
  // yields an empty array, which flatMap drops, so no blank name gets into the badge.
  const names = filters.memberIds.flatMap((memberId) => options.members.find(({ id }) => id === memberId)?.name ?? []);
  const version = options.versions.find(({ id }) => id === filters.versionId);
  const query = filters.query.trim();

  // Filters that are off give an empty string and are filtered out. With Ara, Bom and Cho chosen
  // and " lime " typed, two labels remain: the member one ending in "Ara, Bom +1" and the search
  // one ending in "lime".
  const labels = [
    names.length > 0 ? `${t('filter.member')}: ${formatSelectedMemberNames(names)}` : '',
    version ? `${t('album.version')}: ${version.name}` : '',
    filters.isPob ? t('album.pobOnly') : '',
    query ? `${t('common.search')}: ${query}` : '',
  ].filter(Boolean);
  // Without labels the whole row goes, its reset button included.
  if (labels.length === 0) return null;

  return (
    <XStack items="center" gap="2">
      <XStack flex={1} minW={0} flexWrap="wrap" gap="1-5" py="1">
        {labels.map((label) => (
          <Badge key={label} tone="accent" label={label} />
        ))}
      </XStack>
      <Button variant="quiet" onPress={onReset}>
        {t('common.reset')}
      </Button>
    </XStack>
  );
}
