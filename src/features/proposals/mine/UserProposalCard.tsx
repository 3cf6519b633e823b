/*
 * Draws one proposal as a card, with its summary above and a row of actions below. The proposal
 * itself decides what is possible: an approved one with a page becomes a button, and pending or
 * rejected ones may be edited or deleted. An approved photocard also answers to a long press with
 * its menu. Busy flags and callbacks come from the list, so the card keeps no state of its own.
 */
import type { LucideIcon } from 'lucide-react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash';
import { memo } from 'react';
import { Pressable } from 'react-native';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { UserProposal } from '@/domain/records/proposals';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { mixColors } from '@/ui/theme/mixColors';
import {
  canOpenApprovedPhotocardActions,
  getApprovedProposalHref,
  getProposalEditHref,
  isPendingResourceCreationProposal,
} from './proposalActions';
import { ProposalSummary } from './ProposalSummary';
import { getUserProposalSummary, getUserProposalTitle } from './proposalTexts';

interface UserProposalCardProps {
  proposal: UserProposal;
  isDeleting: boolean;
  /** Its photocard is being loaded for the menu. */
  isLoadingActions: boolean;
  /** Opens the proposal's form, or the page of its record. */
  onOpen: (proposal: UserProposal, href: string) => void;
  /**
   * Gets the whole proposal, unlike onOpenMenu, which gets only an id.
   */
  onDelete: (proposal: UserProposal) => void;
  /**
   * Called with the proposal's entityId, not with the id of the proposal.
   */
  onOpenMenu: (photocardId: string) => void;
}

/**
 * Any other status falls back to surfaceSubtle, the very colour that the tint is mixed into, so a
 * pending card stays untinted.
 */
const tints: Record<string, 'successBg' | 'dangerBg'> = { approved: 'successBg', rejected: 'dangerBg' };
/** Faint enough for the badge of the same colour to stand out. */
const TINT_SHARE = 0.35;

/**
 * Memoised on shallow equality. The list passes booleans instead of the busy ids, so when
 * deletingId moves from one proposal to another, only those two cards are drawn again.
 */
export const UserProposalCard = memo(function UserProposalCard(props: UserProposalCardProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { proposal } = props;
  // Null unless the proposal is approved and its record has a page; the summary is then shown
  // without a button around it.
  const approvedHref = getApprovedProposalHref(proposal);
  const tint = theme[tints[proposal.status] ?? 'surfaceSubtle'].val;

  return (
    <YStack
      role="group"
      aria-label={`${getUserProposalTitle(proposal, t)}. ${getUserProposalSummary(proposal, t)}`}
      testID="proposal"
      mb="2"
      overflow="hidden"
      rounded={12}
      borderWidth={1}
      borderColor="borderMuted"
      style={{ backgroundColor: mixColors(theme.surfaceSubtle.val, tint, TINT_SHARE) }}
    >
      {approvedHref ? <ApprovedProposal {...props} href={approvedHref} /> : <ProposalSummary proposal={proposal} />}
      <PendingProposalActions {...props} />
    </YStack>
  );
});

function ApprovedProposal({
  proposal,
  href,
  isLoadingActions,
  onOpen,
  onOpenMenu,
}: UserProposalCardProps & { href: string }) {
  const { t } = useAppTranslation();
  // False while the photocard loads, which also takes the menu out of the hint and the
  // accessibility actions until it is there.
  const hasMenu = canOpenApprovedPhotocardActions(proposal) && !isLoadingActions;
  const open = () => onOpen(proposal, href);
  // The check belongs here because the long press stays attached during loading; without it, a
  // second one would ask for the menu again.
  const openMenu = () => {
    if (hasMenu) onOpenMenu(proposal.entityId);
  };
  // The names are what the accessibility event reports back. The handler tests for 'longpress'
  // alone, so a further action would open the page unless it gets a branch of its own.
  const view = { name: 'activate', label: t('scan.viewApprovedProposal') };
  const manage = { name: 'longpress', label: t('scan.manageApprovedPhotocardCollection') };

  return (
    <Pressable
      role="button"
      accessibilityHint={
        hasMenu ? t('scan.approvedPhotocardAccessibilityHint') : t('scan.approvedProposalAccessibilityHint')
      }
      accessibilityActions={hasMenu ? [view, manage] : [view]}
      onAccessibilityAction={({ nativeEvent }) => (nativeEvent.actionName === 'longpress' ? openMenu() : open())}
      onPress={open}
      // Also while the card loads: without it, the end of that long press would count as a tap.
      onLongPress={canOpenApprovedPhotocardActions(proposal) ? openMenu : undefined}
      style={({ pressed }) => ({ opacity: pressed ? 0.7 : 1, outlineOffset: -2, borderRadius: 11 })}
    >
      <ProposalSummary proposal={proposal}>
        <ApprovedProposalIndicator isLoadingActions={isLoadingActions} />
      </ProposalSummary>
    </Pressable>
  );
}

function ApprovedProposalIndicator({ isLoadingActions }: Pick<UserProposalCardProps, 'isLoadingActions'>) {
  const color = useTheme().textMuted.val;
  return isLoadingActions ? <AppSpinner /> : <ChevronRight size={20} color={color} />;
}

function PendingProposalActions({ proposal, isDeleting, onOpen, onDelete }: UserProposalCardProps) {
  const { t } = useAppTranslation();
  const editHref = getProposalEditHref(proposal);
  // Editing and deleting are independent: a rejected album creation can be edited but not deleted,
  // and a pending album change can be deleted but not edited. An approved proposal has neither, so
  // the row is left out.
  const canDelete = proposal.status === 'pending';
  if (!editHref && !canDelete) return null;

  // Only the wording differs; both pairs lead to the same onDelete.
  const [label, busyLabel] = isPendingResourceCreationProposal(proposal)
    ? [t('scan.withdrawProposal'), t('scan.withdrawingProposal')]
    : [t('delete'), t('scan.deletingProposal')];

  // Both actions are disabled during deletion, so the form can't be opened for a proposal that is
  // about to go.
  return (
    <XStack borderTopWidth={1} borderColor="borderMuted">
      {editHref ? (
        <Action icon={Pencil} label={t('edit')} disabled={isDeleting} onPress={() => onOpen(proposal, editHref)} />
      ) : null}
      {canDelete && (
        <Action
          icon={Trash}
          ink="danger"
          label={isDeleting ? busyLabel : label}
          disabled={isDeleting}
          onPress={() => onDelete(proposal)}
        />
      )}
    </XStack>
  );
}

interface ActionProps {
  icon: LucideIcon;
  /**
   * A theme key. The icon needs the colour value looked up from it, while the text takes the key
   * itself.
   */
  ink?: 'color' | 'danger';
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The rest holds disabled and onPress, which go to the button together; disabled is repeated as
 * aria-disabled for screen readers.
 */
function Action({ icon: Icon, ink = 'color', label, ...button }: ActionProps) {
  const color = useTheme()[ink].val;
  return (
    <BareButton flex={1} minH={44} gap="2" outlineOffset={-2} aria-disabled={button.disabled} {...button}>
      <Icon size={16} color={color} />
      <SizableText size="3" fontWeight="600" color={ink}>
        {label}
      </SizableText>
    </BareButton>
  );
}
