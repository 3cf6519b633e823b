import { Proposal } from '@/domain/enums/proposals';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';
import type { ProposeAction } from '@/ui/forms/MultiSelectField';
import { getCatalogueProposalStatus } from '../proposalStatus';

export interface CatalogueSelectOption extends SelectOption {
  proposal: Proposal;
  disabled: boolean;
}

/** What a source of options hands to a select field. Only a paged source has the last four. */
export interface SelectOptionsState<Option extends SelectOption = SelectOption> {
  options: Option[];
  isLoading: boolean;
  isError: boolean;
  /** A request waits for the network. */
  isPaused: boolean;
  isFetching: boolean;
  retry: () => Promise<void>;
  hasNextPage?: boolean;
  isFetchingNextPage?: boolean;
  isFetchNextPageError?: boolean;
  fetchNextPage?: () => Promise<void>;
}

type CatalogueRecord = { id: string; name: string; image?: string | null; proposal?: Proposal };

/** Rejected and withdrawn records are listed, but can't be chosen. */
export function toCatalogueSelectOption(
  { id, name, image, proposal = Proposal.Approved }: CatalogueRecord,
  pendingLabel: string,
): CatalogueSelectOption {
  const { label, selectable } = getCatalogueProposalStatus(proposal, pendingLabel);
  return { id, name, image, proposal, subtitle: label, disabled: !selectable };
}

/** Adds the groups that a record belongs to after its status: "Pending · A, B". */
export function withGroupsInSubtitle(option: CatalogueSelectOption, groupNames: string[]): CatalogueSelectOption {
  const subtitle = [option.subtitle, groupNames.join(', ')].filter(Boolean).join(' · ');
  return { ...option, subtitle: subtitle || undefined };
}

/** The props with which a `MultiSelectField` shows a source. */
export function toOptionsFieldProps({ retry, fetchNextPage, ...state }: SelectOptionsState) {
  return { ...state, onRetry: retry, onLoadMore: fetchNextPage && (() => void fetchNextPage()) };
}

/** Without a handler there is no action, and so no button. */
export const createSelectProposeAction = (
  label: string,
  onPress: ProposeAction['onPress'] | undefined,
): ProposeAction | undefined => onPress && { label, onPress };
