/*
 * Draws one matching collector as a card: a header, a strip with the cards they could give, a
 * strip with the cards they want, and a button that passes their id to `onRequest`. Presses have
 * three other targets: a thumbnail opens its photocard, while the rest of the card opens the
 * profile through a button that fills the background. The order of the elements and the
 * `pointerEvents` of the strips keep these targets apart.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { TradingLot, TradingMatch } from '@/domain/records/trading';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { Card } from '@/ui/layout/Card';
import { Note } from '@/ui/text/Note';
import { CardThumbnail } from '../CardThumbnail';
import { TradingCollectorHeader, usePartnerName } from '../TradingCollectorHeader';

/**
 * The limit for each strip, not for the whole card, which can thus show up to eight thumbnails.
 */
const PREVIEW_COUNT = 4;

interface TradingMatchCardProps {
  candidate: TradingMatch;
  onRequest: (candidateId: string) => void;
}

/**
 * `memo` compares the props by identity, so a parent that passes a new `onRequest` on each render
 * makes every card render again.
 */
export const TradingMatchCard = memo(function TradingMatchCard({ candidate, onRequest }: TradingMatchCardProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const name = usePartnerName(candidate);
  // The names take the viewer's side: `offered` is what the viewer would get, `wanted` what the
  // viewer would give.
  const { userId, viewerWantsFromCandidate: offered, candidateWantsFromViewer: wanted } = candidate;

  return (
    <Card role="group" aria-label={name} position="relative" gap="3" p="3">
      {/* A button can't hold buttons, so the card's own lies behind them and gets the presses that they don't. */}
      <BareButton
        aria-label={t('a11y.openProfile')}
        position="absolute"
        inset={0}
        rounded="3"
        onPress={() => navigate(routes.profile(userId))}
      />
      <TradingCollectorHeader name={name} image={candidate.image} countryCode={candidate.countryCode} />
      <LotStrip title={t('trading.discovery.theyHave', { count: offered.length })} cards={offered} />
      <LotStrip title={t('trading.discovery.theyWant', { count: wanted.length })} cards={wanted} />
      <Button position="relative" theme="active" onPress={() => onRequest(userId)}>
        {t('trading.discovery.review')}
      </Button>
    </Card>
  );
});

/**
 * The title counts lots, not copies, and counts those that the strip leaves out. With six lots,
 * one of them ×3, it says 6 above four thumbnails. A quantity appears on the thumbnail and in its
 * label only from 2 up.
 */
function LotStrip({ title, cards }: { title: string; cards: TradingLot[] }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();

  return (
    <View style={styles.strip}>
      <View style={styles.title}>
        <Note>{title}</Note>
      </View>
      {cards.slice(0, PREVIEW_COUNT).map((card) => (
        <Pressable
          key={card.photocardId}
          role="button"
          aria-label={card.quantity > 1 ? `${t('scan.viewPhotocard')}, ×${card.quantity}` : t('scan.viewPhotocard')}
          hitSlop={2}
          onPress={() => navigate(routes.photocard(card.photocardId))}
        >
          <CardThumbnail card={card} width={44} quantity={card.quantity > 1 ? card.quantity : undefined} />
        </Pressable>
      ))}
    </View>
  );
}

/**
 * Both values let presses through to the profile button behind: `box-none` for the gaps between
 * thumbnails, which stay pressable themselves, and `none` for the title. The title's full width
 * also pushes the thumbnails onto the next line.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, pointerEvents: 'box-none' },
  title: { width: '100%', pointerEvents: 'none' },
});
