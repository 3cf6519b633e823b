/*
 * Renders a heading and a horizontal row of favourites, given nothing but their ids. The row hands
 * each id to a cell, which fetches the record itself and shows a spinner, a retry button or the
 * picture with its name. A slow or failed record therefore affects its own cell and leaves the
 * others as they are. The favourite's type selects the query, its result and the route that a
 * press opens.
 */
import { useQuery } from '@tanstack/react-query';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { ScrollView, StyleSheet } from 'react-native';
import { SizableText, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { artistQueryOptions, memberQueryOptions } from '@/features/catalogue/queries';
import { BareButton } from '@/ui/forms/BareButton';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { SectionHeader } from '@/ui/text/SectionHeader';

/** Each cell loads its own record. */
const PROFILE_FAVORITES_PREVIEW_LIMIT = 20;
/** A name and a picture seldom change, and a profile may ask for forty of them. */
const staleTime = 30 * 60_000;

/**
 * Shared by the spinner, the failure and the loaded cell, so that the row keeps its layout while
 * records arrive one by one.
 */
const cell = { width: 92, minHeight: 108, alignItems: 'center', justifyContent: 'center' } as const;

/**
 * These words are also keys: they index the pair of query results and the routes in
 * ProfileEntityItem, so a new type needs an entry in both.
 */
type FavoriteType = 'artist' | 'member';

interface ProfileFavoritesProps {
  title: string;
  type: FavoriteType;
  /** The first choice first. */
  ids: readonly string[];
}

/** A collector's favourite artists or members as a row that scrolls; nothing when there are none. */
export function ProfileFavorites({ title, type, ids }: ProfileFavoritesProps) {
  if (ids.length === 0) return null;
  // The heading counts all ids while the row stops at the limit: 35 favourites give a count of 35
  // and 20 cells. Slicing from the start keeps the first choices. The ids serve as keys, so they
  // must not repeat.
  return (
    <YStack>
      <SectionHeader title={title} count={ids.length} />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.cells}
      >
        {ids.slice(0, PROFILE_FAVORITES_PREVIEW_LIMIT).map((id) => (
          <ProfileEntityItem key={id} id={id} type={type} />
        ))}
      </ScrollView>
    </YStack>
  );
}

function ProfileEntityItem({ id, type }: { id: string; type: FavoriteType }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  // Hooks must run in the same order on every render, so both queries are declared and only the
  // one that matches the type receives this id.
  const artist = useQuery({ ...artistQueryOptions(type === 'artist' ? id : ''), staleTime });
  const member = useQuery({ ...memberQueryOptions(type === 'member' ? id : ''), staleTime });
  // Data, loading state and retry are taken from the same query; the other one's result is
  // ignored.
  const { data: record, isLoading, refetch } = { artist, member }[type];

  if (isLoading) return <AppSpinner {...cell} />;
  // Tests for the missing record, not for the error, so a cached record stays visible when a later
  // read fails.
  if (!record) {
    return (
      <YStack {...cell} gap="1">
        <CircleAlert size={24} color={theme.danger.val} />
        <RetryButton circular variant="quiet" aria-label={t('retry')} onRetry={refetch} />
      </YStack>
    );
  }

  const image = resolveImageForSurface('avatar', record.imageVariants, record.image);
  return (
    <BareButton
      {...cell}
      flexDirection="column"
      gap="2"
      rounded="3"
      outlineOffset={-2}
      onPress={() => navigate(routes[type](record.publicId))}
    >
      <UserAvatar aria-hidden user={{ image, username: record.name }} size={76} />
      <SizableText size="2" lineHeight="16px" maxW="100%" fontWeight="600" numberOfLines={1}>
        {record.name}
      </SizableText>
    </BareButton>
  );
}

/**
 * With the page's margin of 16 the first picture lines up with the text above: -16 for the row, +8
 * of padding, and +8 inside the cell, since a picture of 76 is centred in 92.
 */
const styles = StyleSheet.create({
  // Reaches over the page's margins, so that the row scrolls from edge to edge.
  row: { marginHorizontal: -16 },
  cells: { paddingHorizontal: 8, gap: 4 },
});
