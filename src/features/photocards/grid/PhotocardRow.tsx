/*
 * Looks up each card's badges, quantity and selection by its id and hands every tile just its own
 * share. A memoised tile whose share is unchanged can then skip drawing when another card's
 * changes.
 */
import { memo } from 'react';
import type { Photocard } from '@/domain/records/photocards';
import { PHOTOCARD_GRID_COLUMNS } from './layout';
import { PhotocardGridItem } from './PhotocardGridItem';
import { PhotocardTileRow } from './PhotocardTileRow';
import type { StatusBadgesByPhotocardId } from './statusBadges';

export interface PhotocardRowProps {
  photocards: readonly Photocard[];
  /**
   * Has to match `getPhotocardGridColumns` where a list relies on `getPhotocardRowHeight`, which
   * works out the card size from that count.
   */
  columns?: number;
  /**
   * Keep both handlers stable between draws: a new function defeats the memo of every tile.
   */
  onPress?: (photocard: Photocard) => void;
  onLongPress?: (photocard: Photocard) => void;
  statusBadgesByPhotocardId?: StatusBadgesByPhotocardId;
  /** Shown on the tiles that have no badge. */
  quantityByPhotocardId?: Readonly<Record<string, number>>;
  /**
   * Even an empty set turns the tiles into checkboxes; without a set they are buttons.
   */
  selectedPhotocardIds?: ReadonlySet<string>;
}

/** One line of cards with their names. `getPhotocardRowHeight` tells a list how high it is. */
export const PhotocardRow = memo(function PhotocardRow({
  photocards,
  columns = PHOTOCARD_GRID_COLUMNS,
  onPress,
  onLongPress,
  statusBadgesByPhotocardId,
  quantityByPhotocardId,
  selectedPhotocardIds,
}: PhotocardRowProps) {
  return (
    <PhotocardTileRow columns={columns}>
      {photocards.map((photocard, column) => (
        <PhotocardGridItem
          key={column}
          photocard={photocard}
          onPress={onPress}
          onLongPress={onLongPress}
          statusBadges={statusBadgesByPhotocardId?.get(photocard.id)}
          quantity={quantityByPhotocardId?.[photocard.id]}
          selected={selectedPhotocardIds?.has(photocard.id)}
        />
      ))}
    </PhotocardTileRow>
  );
});
