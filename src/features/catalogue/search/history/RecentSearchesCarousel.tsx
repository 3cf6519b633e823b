/*
 * Shows the entries of the search history store as a row of small tiles that scrolls sideways. A
 * tap adds the entry to the history again and then opens it through the navigation guard. While
 * that page is opening, the tile is dimmed, shows a spinner and takes no further taps.
 */
import { FlatList } from 'react-native';
import { SizableText, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { CatalogueProposalStatusBadge } from '../../CatalogueProposalStatusBadge';
import { getSearchSource, resolveSearchHistoryDestination } from '../destinations';
import { SearchAvatar } from '../SearchAvatar';
import { useSearchNavigationGuard } from '../useSearchNavigationGuard';
import { type SearchHistoryEntry, useSearchHistoryStore } from './searchHistoryStore';

/** The way back to what was last opened from a search; nothing while there is none. It brings its own side margins. */
export function RecentSearchesCarousel() {
  const { t } = useAppTranslation();
  const items = useSearchHistoryStore((state) => state.items);
  const addItem = useSearchHistoryStore((state) => state.addItem);
  const { navigate, isPendingDestination } = useSearchNavigationGuard();
  // Has to stay below the hooks, since React needs the same hooks on each render, whether or not
  // there are entries.
  if (items.length === 0) return null;

  const open = (entry: SearchHistoryEntry) => {
    // Recorded before navigating, as with a tap on a fresh hit.
    addItem(entry);
    // An entry without an `entityId` is resolved by its `publicId`. The source names the kind as
    // well, for instance "recent_search_album".
    navigate(resolveSearchHistoryDestination(entry).href, { source: getSearchSource('recent_search', entry.type) });
  };

  // The side padding sits inside the scrolled content, so tiles can slide to the screen's edge
  // while the first one lines up with the heading. `extraData` hands the pending check to the
  // list, because `items` itself needn't change when a page starts to open.
  return (
    <YStack>
      <View px={16}>
        <SectionHeader title={t('search.recentSearches')} />
      </View>
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ flexGrow: 0, minHeight: 124 }}
        contentContainerStyle={{ gap: 12, paddingHorizontal: 16, paddingTop: 4 }}
        data={items}
        extraData={isPendingDestination}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => (
          <RecentSearch
            entry={item}
            isPending={isPendingDestination(resolveSearchHistoryDestination(item).href)}
            onPress={open}
          />
        )}
      />
    </YStack>
  );
}

interface RecentSearchProps {
  entry: SearchHistoryEntry;
  isPending: boolean;
  onPress: (entry: SearchHistoryEntry) => void;
}

function RecentSearch({ entry, isPending, onPress }: RecentSearchProps) {
  // The image was already picked for avatar size when the entry was saved, so there are no
  // variants to choose from here.
  const { type, name, image, proposal } = entry;
  // The name is held to 72 and wraps to two lines, so a long one can't widen the tile. The spinner
  // fills the picture's box, which is why that box is positioned.
  return (
    <BareButton
      aria-disabled={isPending}
      aria-busy={isPending}
      // Only the badge may make it wider.
      minW={72}
      flexDirection="column"
      justify="flex-start"
      gap="1"
      rounded="4"
      {...(isPending ? { opacity: 0.6 } : { onPress: () => onPress(entry) })}
    >
      <View position="relative">
        <SearchAvatar type={type} name={name} image={image} size={56} />
        {isPending && <AppSpinner aria-hidden position="absolute" inset={0} justify="center" />}
      </View>
      <SizableText size="2" lineHeight="16px" maxW={72} text="center" numberOfLines={2}>
        {name}
      </SizableText>
      <CatalogueProposalStatusBadge proposal={proposal} />
    </BareButton>
  );
}
