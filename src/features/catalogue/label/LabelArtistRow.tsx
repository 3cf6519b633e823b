/*
 * Draws one grid line of a label's artists. `TileRow` sets the widths, and each card combines a
 * pressable picture tile with a debut year and, for an artist with a disband date, a badge over
 * the picture. The year and the badge are hidden from screen readers, because the tile's spoken
 * label already carries both.
 */
import { memo } from 'react';
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { formatDate } from '@/ui/dates/formatDate';
import { Badge } from '@/ui/text/Badge';
import { RecordTile, TileCaption, TileRow } from '../detail/RecordTile';
import { useDetailPrefetchIntent } from '../useDetailPrefetchIntent';
import type { LabelArtist } from './rows';

interface LabelArtistRowProps {
  artists: readonly LabelArtist[];
  columns: number;
}

/**
 * The memo helps only while `artists` keeps its identity, which the page ensures by memoising its
 * rows.
 */
export const LabelArtistRow = memo(function LabelArtistRow({ artists, columns }: LabelArtistRowProps) {
  return <TileRow items={artists} columns={columns} renderTile={(artist) => <LabelArtistCard artist={artist} />} />;
});

function LabelArtistCard({ artist }: { artist: LabelArtist }) {
  const { t } = useAppTranslation();
  const { openArtist } = useDetailPrefetchIntent();
  // An empty year drops out of the spoken label, and `TileCaption` then draws nothing.
  const year = formatDate(artist.debutDate, 'yyyy');
  return (
    <View position="relative">
      <RecordTile
        record={artist}
        surface="grid"
        spoken={[artist.disbandDate ? t('artist.disbanded') : '', year && `${t('artist.debut')} ${year}`]}
        onPress={() => openArtist(artist.publicId, 'label_artists_artist_card')}
      />
      {/* The tile's label says both in words. */}
      <View aria-hidden pt="0-5">
        <TileCaption>{year}</TileCaption>
      </View>
      {artist.disbandDate ? (
        <Badge
          aria-hidden
          tone="overlay"
          label={t('artist.disbanded').toUpperCase()}
          position="absolute"
          t={4}
          r={4}
          pointerEvents="none"
        />
      ) : null}
    </View>
  );
}
