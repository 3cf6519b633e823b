/*
 * Draws the artist page's rows of members and albums. Each row hands its items and the number of
 * columns to `TileRow`, which gets a `RecordTile` for each item, and pressing a tile opens that
 * record through `useDetailPrefetchIntent`. What a tile shows below the name is also given to it
 * as `spoken`.
 */
import { memo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Album, ArtistMemberEntry } from '@/domain/records/catalogue';
import { formatDate } from '@/ui/dates/formatDate';
import { Badge } from '@/ui/text/Badge';
import { getAlbumTypeLabel } from '../albumTypeLabel';
import { getPositionsLabel } from '../detail/positionsLabel';
import { RecordTile, TileCaption, TileRow } from '../detail/RecordTile';
import { useDetailPrefetchIntent } from '../useDetailPrefetchIntent';

/**
 * Width over height: a picture 100 wide is 124 high.
 */
const PORTRAIT_RATIO = 1 / 1.24;

/**
 * Memoised by reference: a row is drawn again only when its array or `columns` is another. Changed
 * members must therefore come in a new array, and the same holds for the albums below.
 */
export const ArtistMemberRow = memo(function ArtistMemberRow({
  members,
  columns,
}: {
  members: readonly ArtistMemberEntry[];
  columns: number;
}) {
  return <TileRow items={members} columns={columns} renderTile={(entry) => <MemberGridItem entry={entry} />} />;
});

export const ArtistAlbumRow = memo(function ArtistAlbumRow({
  albums,
  columns,
}: {
  albums: readonly Album[];
  columns: number;
}) {
  return <TileRow items={albums} columns={columns} renderTile={(album) => <AlbumGridItem album={album} />} />;
});

function MemberGridItem({ entry: { member, positions, leaveDate } }: { entry: ArtistMemberEntry }) {
  const { t } = useAppTranslation();
  const { openMember } = useDetailPrefetchIntent();
  const roles = getPositionsLabel(t, positions);
  // Stays undefined for a member without a leave date, so that the word for having left never
  // stands alone.
  const left = leaveDate ? `${t('member.left')} ${formatDate(leaveDate, 'PP')}` : undefined;
  return (
    <RecordTile
      record={member}
      aspectRatio={PORTRAIT_RATIO}
      spoken={[roles, left]}
      onPress={() => openMember(member.publicId, 'artist_members_member_card')}
    >
      <TileCaption>{roles}</TileCaption>
      <TileCaption>{left}</TileCaption>
    </RecordTile>
  );
}

function AlbumGridItem({ album }: { album: Album }) {
  const { t } = useAppTranslation();
  const { openAlbum } = useDetailPrefetchIntent();
  // An album without a type skips the lookup, which would call `toLowerCase` on nothing, and gets
  // no badge.
  const type = album.type && getAlbumTypeLabel(t, album.type);
  return (
    <RecordTile
      record={album}
      nameLines={2}
      spoken={[type]}
      onPress={() => openAlbum(album.publicId, 'artist_discography_album_card')}
    >
      {type ? <Badge label={type} mt="0-5" /> : null}
    </RecordTile>
  );
}
