/*
 * Feeds the promotions into the shared banner section and decides what a press on one does.
 * Promotions without a picture are filtered out before the section checks for an empty list, so
 * they can't leave a bare title behind. Each card works out its own time left, pills and target.
 */
import { memo } from 'react';
import { trackPromotionClick } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';
import type { Promotion } from '@/domain/records/feed';
import { formatTimeLeft } from '@/ui/dates/relativeTime';
import { useTimedText } from '@/ui/dates/useTimedText';
import { Banner } from './Banner';
import { BannerSection } from './BannerSection';
import { getPromotionImage, getPromotionLabel, getPromotionTarget } from './promotions';
import { usePromotions } from './queries';

export function PromotionsSection({ enabled }: { enabled: boolean }) {
  const { t } = useAppTranslation();
  return (
    <BannerSection
      title={t('promotions')}
      query={usePromotions({ enabled })}
      filter={(promotion) => getPromotionImage(promotion) !== undefined}
      renderBanner={(promotion) => <PromotionCard promotion={promotion} />}
    />
  );
}

/**
 * Memoized, so a new render of the section leaves a card alone while its promotion is the same
 * object.
 */
const PromotionCard = memo(function PromotionCard({ promotion }: { promotion: Promotion }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const timeLeft = useTimedText(() => formatTimeLeft(promotion.endAt));
  const typePill = t(`promotionTypes.${promotion.type}`);

  // Without a target a press does nothing and isn't counted. A target with a path opens inside the
  // app; otherwise its id is itself the address to open. The click is tracked before leaving.
  const open = () => {
    const target = getPromotionTarget(promotion);
    if (!target) return;
    trackPromotionClick(promotion.id, promotion.type, target.id);
    if (target.path) navigate(target.path, { source: 'home_promotion' });
    else void openExternalUrl(target.id);
  };

  // With no time left to tell, only the type pill remains.
  return (
    <Banner
      imageUri={getPromotionImage(promotion)}
      shade={[0.08, 0.72]}
      pills={timeLeft ? [`${t('ends')} ${timeLeft}`, typePill] : [typePill]}
      title={getPromotionLabel(promotion)}
      subtitle={promotion.message}
      callToAction={promotion.ctaLabel}
      onPress={open}
    />
  );
});
