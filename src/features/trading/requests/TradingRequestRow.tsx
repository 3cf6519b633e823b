/*
 * Draws one request as a single large button that opens its page. It shows the partner, the state
 * as a coloured badge, the version of the active proposal and a short summary of each side's
 * cards. The proposal holds both sides in one array, which each summary filters by owner for
 * itself.
 */
import { memo } from 'react';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStore } from '@/core/session/authStore';
import type { TradeRequestState } from '@/domain/enums/trading';
import type { TradeProposal, TradeRequest } from '@/domain/records/trading';
import { BareButton } from '@/ui/forms/BareButton';
import { Badge, type BadgeTone } from '@/ui/text/Badge';
import { Note } from '@/ui/text/Note';
import { CardThumbnail } from '../CardThumbnail';
import { TradingCollectorHeader, usePartnerName } from '../TradingCollectorHeader';

/**
 * The limit for each side. The count above the thumbnails still includes the rest.
 */
const PREVIEW_COUNT = 3;

/**
 * States left out here give an undefined tone, so the badge falls back on its own default.
 */
const toneByState: Partial<Record<TradeRequestState, BadgeTone>> = {
  pending: 'accent',
  needs_update: 'warning',
  accepted: 'success',
  completed: 'success',
  blocked: 'danger',
};

/**
 * The initiator's lot is on the left and the recipient's on the right, whoever looks. A viewer who
 * received the request thus finds their own lot on the right. The partner may be missing, so the
 * header has to cope without an image or a country.
 */
export const TradingRequestRow = memo(function TradingRequestRow({ request }: { request: TradeRequest }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { id, state, partner, activeProposal } = request;
  const name = usePartnerName(partner);

  return (
    <BareButton
      width="100%"
      flexDirection="column"
      items="stretch"
      gap="3"
      p="3"
      rounded="3"
      borderWidth={1}
      borderColor="borderMuted"
      bg="surfaceSubtle"
      onPress={() => navigate(routes.tradingRequest(id))}
    >
      <TradingCollectorHeader name={name} image={partner?.image} countryCode={partner?.countryCode} />
      <XStack flexWrap="wrap" items="center" columnGap="2">
        <Badge label={t(`trading.request.state.${state}`, state)} tone={toneByState[state]} />
        <Note size="2">{t('trading.request.version', { version: activeProposal.version })}</Note>
      </XStack>
      <XStack gap="3">
        <LotSummary proposal={activeProposal} ownerId={request.initiatorId} />
        <LotSummary proposal={activeProposal} ownerId={request.recipientId} />
      </XStack>
    </BareButton>
  );
});

/**
 * Sums up one side of the proposal: whose it is, how many copies it has and its first cards.
 */
function LotSummary({ proposal, ownerId }: { proposal: TradeProposal; ownerId: string }) {
  const { t } = useAppTranslation();
  // The selector returns a boolean, so a change to the user that keeps the id doesn't render the
  // row again.
  const isOwn = useAuthStore((state) => state.user?.id === ownerId);
  const items = proposal.items.filter((item) => item.ownerId === ownerId);
  // Counts copies, not items: one card twice and another once make 3, above two thumbnails. A side
  // without items gives 0 and takes the plural text.
  const count = items.reduce((sum, { quantity }) => sum + quantity, 0);
  // The lot's own text has no singular.
  const countKey = count === 1 ? 'binder.photocardCount' : 'trading.requests.lotSummary';

  return (
    <YStack flex={1} flexBasis={0} minW={0} items="flex-start">
      <Note color="color" fontWeight="600" text="left">
        {isOwn ? t('trading.composer.yourLot') : t('trading.composer.theirLot')}
      </Note>
      <Note size="2">{t(countKey, { count })}</Note>
      <XStack gap="1-5" pt="1">
        {items.slice(0, PREVIEW_COUNT).map((item) => (
          <CardThumbnail key={item.photocardId} card={item} width={32} />
        ))}
      </XStack>
    </YStack>
  );
}
