/*
 * Shows the cards of one owner in a wrapping grid, with the controls that fetch further pages
 * below it. `LotSelector` deals with the paging and hands the rest to `LotGrid`. Picks leave
 * through `onStep` and come back as a new `selection`, from which each tile's quantity is read.
 */
import { memo, useLayoutEffect } from 'react';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { TradingLot } from '@/domain/records/trading';
import { ignoreSecondTap } from '@/platform/second-tap';
import { Button } from '@/ui/forms/Button';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import { TradingError } from '../TradingError';
import { LotTile, type LotTileProps, TILE_WIDTH } from './LotTile';
import type { LotPages } from './queries';
import { getQuantity, type Selection } from './selection';

/**
 * Must agree with the padding of 16 on the composer's scroll view, or the columns are counted for
 * a wrong width.
 */
const SIDE_MARGIN = 16;
const MIN_GAP = 8;

interface LotGridProps extends Pick<LotTileProps, 'title' | 'ownerId' | 'onStep'> {
  cards: TradingLot[];
  selection: Selection;
}

/** The cards of one side, to pick from. */
export function LotSelector({ pages, ...grid }: LotGridProps & { pages: LotPages }) {
  const { t } = useAppTranslation();
  // With `cancelRefetch: false` a fetch that is already running is kept, not cancelled and begun
  // anew.
  const loadMore = () => pages.fetchNextPage({ cancelRefetch: false });
  // The next cards lie where "Load more" was: touched twice, it would pick one of them.
  useLayoutEffect(ignoreSecondTap, [grid.cards.length]);

  return (
    <YStack role="group" aria-label={grid.title} gap="2">
      <Heading level={2}>{grid.title}</Heading>
      {grid.cards.length > 0 ? <LotGrid {...grid} /> : <Note>{t('trading.composer.noCards')}</Note>}
      {pages.isFetchNextPageError ? (
        <TradingError error={pages.error} onRefresh={loadMore} isRefreshing={pages.isFetching} />
      ) : null}
      {pages.isPaused ? <PagedListFooter isLoading={false} isPaused onRetry={loadMore} /> : null}
      {pages.hasNextPage && !pages.isFetchNextPageError && !pages.isPaused ? (
        <Button variant="outlined" disabled={pages.isFetching} onPress={() => void loadMore()}>
          {pages.isFetchingNextPage ? t('loading') : t('loadMore')}
        </Button>
      ) : null}
    </YStack>
  );
}

/**
 * Memoised so that a change in the paging state alone doesn't render the tiles again.
 */
const LotGrid = memo(function LotGrid({ cards, selection, ...tile }: LotGridProps) {
  const width = useScreenSize().width - 2 * SIDE_MARGIN;
  // A row of n tiles has n - 1 gaps, hence the one gap added to the width. A screen of 390 leaves
  // 358: 366 / 106 gives 3 columns, and the gap becomes (358 - 294) / 2 = 32. At least two columns
  // also keep the divisor below from being zero.
  const columns = Math.max(2, Math.floor((width + MIN_GAP) / (TILE_WIDTH + MIN_GAP)));
  // Tiles have one size, so the gaps take up what is left of a row.
  const gap = Math.floor((width - columns * TILE_WIDTH) / (columns - 1));

  return (
    <XStack flexWrap="wrap" columnGap={gap} rowGap="2">
      {cards.map((card) => (
        <LotTile
          key={card.photocardId}
          {...tile}
          card={card}
          quantity={getQuantity(selection, tile.ownerId, card.photocardId)}
        />
      ))}
    </XStack>
  );
});
