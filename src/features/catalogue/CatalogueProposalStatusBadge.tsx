import Clock from 'lucide-react-native/icons/clock';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Proposal } from '@/domain/enums/proposals';
import { Badge } from '@/ui/text/Badge';
import { getCatalogueProposalStatus } from './proposalStatus';

interface CatalogueProposalStatusBadgeProps {
  proposal: Proposal | undefined;
  /** Hides it from screen readers, within a row whose own label says "Pending". */
  decorative?: boolean;
}

/** Marks a record that still awaits review, and draws nothing for any other. */
export function CatalogueProposalStatusBadge({ proposal, decorative = false }: CatalogueProposalStatusBadgeProps) {
  const { t } = useAppTranslation();
  const { label } = getCatalogueProposalStatus(proposal, t('search.pendingProposal'));
  return label ? <Badge tone="warning" icon={Clock} label={label} aria-hidden={decorative} /> : null;
}
