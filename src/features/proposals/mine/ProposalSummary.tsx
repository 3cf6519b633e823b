/*
 * Lays out the content of a proposal card: thumbnail, status, title, summary and the lines about
 * its review. The wording comes from proposalTexts, while the colours are chosen here and lines
 * without text are left out. It handles no presses itself, so a card can show it plainly or wrap
 * it in a button and pass an indicator as children.
 */
import type { ReactNode } from 'react';
import { SizableText, styled, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { UserProposal } from '@/domain/records/proposals';
import { useTimedText } from '@/ui/dates/useTimedText';
import { AppImage } from '@/ui/image/AppImage';
import { getInitial } from '@/ui/image/initial';
import { Badge, type BadgeTone } from '@/ui/text/Badge';
import { Note } from '@/ui/text/Note';
import { FormHint } from '../FormHint';
import {
  describeBlocks,
  describeLastStep,
  getUserProposalSummary,
  getUserProposalTitle,
  listReviewLines,
} from './proposalTexts';

/**
 * Both shapes have the same width, so the texts of all cards start at the same edge; only the
 * height differs.
 */
const SQUARE = { width: 64, height: 64 };
const CARD = { width: 64, height: 92 };

/** A button around it would centre it in the browser. */
const Line = styled(FormHint, { text: 'left' });

/**
 * A status that isn't listed, such as pending, gets the warning tone. Its label likewise falls
 * back to the raw status where no translation exists.
 */
const statusTones: Record<string, BadgeTone> = { approved: 'success', rejected: 'danger' };

function ProposalThumbnail({ proposal: { context, entityType } }: { proposal: UserProposal }) {
  const size = entityType === 'photocard' ? CARD : SQUARE;
  // Only a creation carries an image here. A change shows the initial of its entity type, as does
  // a creation without an image.
  const image = context.kind === 'creation' ? context.image : undefined;
  return (
    <View {...size} items="center" justify="center" overflow="hidden" rounded={8} bg="surfaceMuted" aria-hidden>
      {image ? (
        <AppImage uri={image} containerStyle={size} />
      ) : (
        <SizableText size="7" fontWeight="700" color="textMuted">
          {getInitial(entityType)}
        </SizableText>
      )}
    </View>
  );
}

/**
 * Rejections stand out in the danger colour, earlier ones included. Without reviews or a reason
 * the list is empty and nothing is drawn.
 */
function ProposalReviewHistory({ proposal }: { proposal: UserProposal }) {
  const { t } = useAppTranslation();
  return listReviewLines(proposal, t).map(({ key, text, isRejection }) => (
    <Line key={key} color={isRejection ? 'dangerText' : 'textMuted'}>
      {text}
    </Line>
  ));
}

/** What was proposed, and how its review stands. `children` go to the right edge. */
export function ProposalSummary({ proposal, children }: { proposal: UserProposal; children?: ReactNode }) {
  const { t } = useAppTranslation();
  const { status } = proposal;
  const blocks = describeBlocks(proposal, t);
  // The text is relative to the present and goes stale, so the hook gets a function that it can
  // call again instead of a finished text. An unreadable time gives an empty text and no line.
  const lastStep = useTimedText(() => describeLastStep(proposal, t));

  return (
    <XStack gap="3" p="3">
      <ProposalThumbnail proposal={proposal} />
      <YStack flex={1} minW={0} gap="0-5">
        <Badge
          mb="0-5"
          tone={statusTones[status] ?? 'warning'}
          label={t(`scan.proposalStatus.${status}`, status).toUpperCase()}
        />
        <SizableText size="5" lineHeight="22px" fontWeight="700" text="left" numberOfLines={1}>
          {getUserProposalTitle(proposal, t)}
        </SizableText>
        <Note text="left" numberOfLines={2}>
          {getUserProposalSummary(proposal, t)}
        </Note>
        {blocks ? <Line color="warning">{blocks}</Line> : null}
        {lastStep ? <Line>{lastStep}</Line> : null}
        <ProposalReviewHistory proposal={proposal} />
      </YStack>
      {children ? <View self="center">{children}</View> : null}
    </XStack>
  );
}
