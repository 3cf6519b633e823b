/*
 * Shows the albums that come out soon as a section of banners on the home page. The section passes
 * `enabled` on to its query and hands the result to `BannerSection`, which gets a function that
 * turns one album into a card. Each card works out its own release text and opens its album when
 * pressed.
 */
import { memo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { joinNames } from '@/domain/joinNames';
import type { Album } from '@/domain/records/catalogue';
import { useDetailPrefetchIntent } from '@/features/catalogue/useDetailPrefetchIntent';
import { useTimedText } from '@/ui/dates/useTimedText';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { Banner } from './Banner';
import { BannerSection } from './BannerSection';
import { useUpcomingReleases } from './queries';
import { getReleaseTime } from './releaseTime';

export function UpcomingReleasesSection({ enabled }: { enabled: boolean }) {
  const { t } = useAppTranslation();
  return (
    <BannerSection
      title={t('upcomingReleases')}
      query={useUpcomingReleases({ enabled })}
      renderBanner={(album) => <UpcomingReleaseCard album={album} />}
    />
  );
}

const UpcomingReleaseCard = memo(function UpcomingReleaseCard({ album }: { album: Album }) {
  const { t } = useAppTranslation();
  const { openAlbum } = useDetailPrefetchIntent();
  // Passed as a function so that the text can be worked out anew: it depends on the current day,
  // and "Tomorrow" turns into "Today" without any change to `album`.
  const releaseTime = useTimedText(() => getReleaseTime(album.releaseDate, t));
  return (
    <Banner
      imageUri={resolveImageForSurface('hero', album.imageVariants, album.image)}
      shade={[0.04, 0.78]}
      pills={[releaseTime]}
      title={album.name}
      subtitle={joinNames(album.artists)}
      onPress={() => openAlbum(album.publicId, 'home_upcoming_release_album')}
    />
  );
});
