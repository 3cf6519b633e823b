/*
 * Lets the user search for an artist and pick one from chips. The search text and the selection
 * belong to the caller: typing goes out through `onSearch` and comes back as `search`, which the
 * field shows at once and the chip list delays before it queries. The pages loaded so far are
 * joined into one sorted list, and a button asks for the next page while there is one.
 */
import { ScrollView, Separator, SizableText, XStack, YStack } from 'tamagui';
import { compareTexts } from '@/core/i18n/compareTexts';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useArtists } from '@/features/catalogue/queries';
import { Chip } from '@/ui/choices/Chip';
import { Button } from '@/ui/forms/Button';
import { SearchField } from '@/ui/forms/SearchField';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';

const SEARCH_DELAY_MS = 300;

interface ArtistChipsProps {
  search: string;
  selectedId: string | undefined;
  onSelect: (artistId: string) => void;
}

export function ArtistPicker({ onSearch, ...chips }: ArtistChipsProps & { onSearch: (search: string) => void }) {
  const { t } = useAppTranslation();
  return (
    <YStack maxH={220} gap="1">
      <Separator />
      <SearchField placeholder={t('games.scope.searchArtist')} value={chips.search} onChangeText={onSearch} />
      <ScrollView shrink={1} nestedScrollEnabled keyboardShouldPersistTaps="handled">
        <ArtistChips {...chips} />
      </ScrollView>
    </YStack>
  );
}

function ArtistChips({ search, selectedId, onSelect }: ArtistChipsProps) {
  const { t } = useAppTranslation();
  // The delayed text drives the query, so a burst of keystrokes need not become a burst of
  // requests. An emptied field gives `undefined`, the same as no search at all.
  const query = useArtists({ search: useDebouncedValue(search, SEARCH_DELAY_MS) || undefined });
  // `flatMap` builds a new array, so the in-place sort leaves the query's own pages as they were.
  // All loaded pages are sorted together: a later page may put names between those already shown.
  const artists = (query.data?.pages ?? []).flatMap(({ data }) => data).sort((a, b) => compareTexts(a.name, b.name));

  // An empty list is explained in this order: waiting for the network, loading, failed, no match.
  // During a retry the spinner therefore takes the place of the error text.
  if (artists.length === 0) {
    if (query.isPaused) return <WaitingForNetwork onRetry={query.refetch} />;
    return (
      <YStack items="center" gap="2" py="3">
        {query.isFetching ? (
          <AppSpinner />
        ) : (
          <SizableText size="3" color="textMuted" text="center">
            {query.isError ? t('errors.default') : t('games.scope.noArtists')}
          </SizableText>
        )}
        {query.isError ? <RetryButton onRetry={query.refetch}>{t('retry')}</RetryButton> : null}
      </YStack>
    );
  }

  return (
    <YStack gap="2">
      <XStack role="radiogroup" aria-label={t('games.scope.artist')} flexWrap="wrap" columnGap="2">
        {artists.map(({ id, name }) => (
          <Chip key={id} role="radio" label={name} selected={id === selectedId} onPress={() => onSelect(id)} />
        ))}
      </XStack>
      {query.hasNextPage ? (
        <Button
          variant="outlined"
          icon={query.isFetchingNextPage ? BusyIcon : undefined}
          disabled={query.isFetchingNextPage}
          onPress={() => void query.fetchNextPage()}
        >
          {t('loadMore')}
        </Button>
      ) : null}
    </YStack>
  );
}
