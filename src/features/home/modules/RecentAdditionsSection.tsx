/*
 * Shows the first results of the explore feed as a strip of small pictures, with a link to the
 * full list. While they load, a spinner of the same height as a picture holds the place. Each
 * picture opens the card viewer with the context of the same feed.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { buildPhotocardViewerHref } from '@/core/navigation/photocardViewerLink';
import { routes } from '@/core/navigation/routes';
import type { Photocard } from '@/domain/records/photocards';
import { EXPLORE_FEED_CONTEXT, useExploreFeedV3 } from '@/features/catalogue/explore/queries';
import { formatDate } from '@/ui/dates/formatDate';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { HomeSection } from '../HomeSection';
import { Strip } from '../Strip';
import { PictureTile } from './PictureTile';
import { RECENT_ADDITIONS } from './queries';

/**
 * A ratio of 2 to 3: 82 × 1.5 = 123. The spinner takes its height from here, so the strip doesn't
 * jump when the pictures arrive.
 */
const THUMBNAIL = { width: 82, height: 123 };
/**
 * Marks both the link to all and the single pictures as the origin of a navigation.
 */
const SOURCE = 'home_recent_additions';

/** The newest cards of the catalogue. They are few, so they load without waiting to come into view. */
export function RecentAdditionsSection() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { photocards, isLoading } = useExploreFeedV3(RECENT_ADDITIONS);
  // A load that ends with no cards, whatever the reason, removes the whole section without an
  // error message.
  if (!isLoading && photocards.length === 0) return null;

  return (
    <HomeSection
      title={t('exploreTabs.recentAdditions')}
      action={{ label: t('trading.seeAll'), onPress: () => navigate(routes.recentAdditions(), { source: SOURCE }) }}
    >
      {isLoading ? (
        <AppSpinner height={THUMBNAIL.height} justify="center" />
      ) : (
        <Strip>
          {photocards.map((photocard) => (
            <RecentAdditionThumbnail key={photocard.id} photocard={photocard} />
          ))}
        </Strip>
      )}
    </HomeSection>
  );
}

/**
 * No name or note is passed, so nothing is written under the picture; the date it was added is
 * told only in the label for screen readers.
 */
function RecentAdditionThumbnail({ photocard }: { photocard: Photocard }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const href = buildPhotocardViewerHref({ photocardId: photocard.id, context: EXPLORE_FEED_CONTEXT });
  return (
    <PictureTile
      {...THUMBNAIL}
      uri={resolveImageForSurface('grid', photocard.imageVariants, photocard.image)}
      label={t('a11y.photocardContent', { date: formatDate(photocard.createdAt, 'PP') })}
      onPress={() => navigate(href, { source: SOURCE })}
    />
  );
}
