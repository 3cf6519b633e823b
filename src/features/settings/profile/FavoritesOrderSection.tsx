/*
 * Shows one ordered list of favourites, where each row loads its own name and picture by id and
 * offers two arrows. Nothing here holds the order: the ids come in as a prop, a press reports two
 * positions through `onMove`, and the rows change place once the parent passes new ids. Until a
 * row has its data, a note, spinner or retry button takes the place of the name, while the arrows
 * go on working, as a move needs only positions.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useArtist, useMember } from '@/features/catalogue/queries';
import { StepButton } from '@/ui/forms/StepButton';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';

interface Order {
  kind: 'artist' | 'member';
  /**
   * Each id is also the key of its row, so none may occur twice.
   */
  ids: string[];
  /**
   * Turns off the arrows of all rows, so no move starts from here during a save.
   */
  isSaving: boolean;
  /**
   * Both are positions in `ids`, counted from zero: in a list of three, the down arrow of the
   * middle row gives 1 and 2.
   */
  onMove: (from: number, to: number) => void;
}

/** Favourite artists or members, the dearest first, each with arrows that move it by one place. */
export function FavoritesOrderSection({
  title,
  emptyMessage,
  ...order
}: Order & { title: string; emptyMessage: string }) {
  return (
    <YStack gap="2">
      <Heading level={3} fontSize="3" color="textMuted">
        {title}
      </Heading>
      {order.ids.map((id, index) => (
        <FavoriteOrderRow key={id} id={id} index={index} {...order} />
      ))}
      {order.ids.length === 0 && (
        <SizableText size="3" color="textMuted">
          {emptyMessage}
        </SizableText>
      )}
    </YStack>
  );
}

/**
 * Being paused comes first: a query that waits for the network need not have failed, and would
 * otherwise spin for as long as the device is offline.
 */
function AwaitedName({ query: { isPaused, isError, refetch } }: { query: UseQueryResult }) {
  const { t } = useAppTranslation();
  if (isPaused) return <Note>{t('network.offlineSpot')}</Note>;
  if (!isError) return <AppSpinner />;
  return (
    <RetryButton variant="outlined" onRetry={refetch}>
      {t('retry')}
    </RetryButton>
  );
}

function FavoriteOrderRow({ id, index, kind, ids, isSaving, onMove }: Order & { id: string; index: number }) {
  const { t } = useAppTranslation();
  // Neither asks for an empty id.
  const artist = useArtist(kind === 'artist' ? id : '');
  // Hooks must run in the same order on every render, so both are called and the one of the other
  // kind gets the empty id.
  const member = useMember(kind === 'member' ? id : '');
  const query = kind === 'artist' ? artist : member;
  // Data from an earlier fetch outlives a failed refetch, so such a row keeps its name and shows
  // no retry button.
  const favourite = query.data;
  // The name tells the arrows of one row from those of the next when they are read out.
  const labelOf = (action: string) => (favourite ? `${action}, ${favourite.name}` : action);

  return (
    <XStack items="center" gap="2">
      <SizableText minW={16} size="3" color="textMuted">
        {index + 1}
      </SizableText>
      <XStack flex={1} minW={0} items="center" gap="2">
        {favourite ? (
          <>
            <UserAvatar
              aria-hidden
              size={36}
              user={{
                displayUsername: favourite.name,
                image: resolveImageForSurface('avatar', favourite.imageVariants, favourite.image),
              }}
            />
            <SizableText flex={1} size="4" fontWeight="600" numberOfLines={1}>
              {favourite.name}
            </SizableText>
          </>
        ) : (
          <AwaitedName query={query} />
        )}
      </XStack>
      <StepButton
        icon={ChevronUp}
        label={labelOf(t('settings.account.profile.moveUp'))}
        disabled={isSaving || index === 0}
        onPress={() => onMove(index, index - 1)}
      />
      <StepButton
        icon={ChevronDown}
        label={labelOf(t('settings.account.profile.moveDown'))}
        disabled={isSaving || index === ids.length - 1}
        onPress={() => onMove(index, index + 1)}
      />
    </XStack>
  );
}
