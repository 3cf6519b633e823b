/*
 * Shows the facts of one album as two rows of two cards, then a linked row for each of its
 * artists. Both parts draw on the same album record passed in from above, and neither keeps state
 * of its own. The owned count comes separately, because it can still be unknown when the album is
 * already there. A press on an artist hands the artist's public id to the shared detail hook,
 * together with a label for the place it came from.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Images from 'lucide-react-native/icons/images';
import Tag from 'lucide-react-native/icons/tag';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { formatDate } from '@/ui/dates/formatDate';
import { InfoCard } from '@/ui/entity/InfoCard';
import { Heading } from '@/ui/text/Heading';
import { getAlbumTypeLabel } from '../albumTypeLabel';
import { LinkRow } from '../detail/LinkRow';
import { useDetailPrefetchIntent } from '../useDetailPrefetchIntent';

interface AlbumOverviewProps {
  album: AlbumDetail;
  /** How many of its cards the collector has; absent while that isn't known. */
  ownedCount: number | undefined;
}

export function AlbumOverview({ album, ownedCount }: AlbumOverviewProps) {
  const { t } = useAppTranslation();
  const { openArtist } = useDetailPrefetchIntent();
  return (
    <>
      <AlbumInfo album={album} ownedCount={ownedCount} />
      {album.artists.length > 0 && (
        <YStack gap="2">
          <Heading level={2}>{t('member.affiliations')}</Heading>
          {album.artists.map((artist) => (
            <LinkRow
              key={artist.id}
              record={artist}
              onPress={() => openArtist(artist.publicId, 'album_overview_artist_card')}
            />
          ))}
        </YStack>
      )}
    </>
  );
}

/**
 * Values that are absent still fill their card: an empty formatted date reads "?" and a missing
 * type "-". The owned count is tested against undefined rather than for truth, so a collector with
 * 0 of 12 cards gets the "owned of total" text with 0 and 12, while an unknown count shows plain
 * "12".
 */
function AlbumInfo({ album, ownedCount: owned }: AlbumOverviewProps) {
  const { t } = useAppTranslation();
  const { releaseDate, type, isCompleted, photocardCount: total } = album;
  return (
    <YStack gap="2">
      <XStack gap="2">
        <InfoCard icon={CalendarDays} label={t('album.releaseDate')} value={formatDate(releaseDate, 'PP') || '?'} />
        <InfoCard icon={Tag} label={t('album.type')} value={type ? getAlbumTypeLabel(t, type) : '-'} />
      </XStack>
      <XStack gap="2">
        <InfoCard
          icon={CircleCheck}
          label={t('album.status')}
          value={isCompleted ? t('album.statusComplete') : t('album.statusIncomplete')}
          backgroundColor={isCompleted ? 'successBg' : 'dangerBg'}
          valueColor={isCompleted ? 'successText' : 'dangerText'}
        />
        <InfoCard
          icon={Images}
          label={t('album.photocards')}
          value={owned === undefined ? String(total) : t('album.ownedPhotocardsCount', { owned, total })}
        />
      </XStack>
    </YStack>
  );
}
