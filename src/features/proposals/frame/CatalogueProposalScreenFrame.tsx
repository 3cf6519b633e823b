import type { UseQueryResult } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Proposal } from '@/domain/enums/proposals';
import { ScanPage } from '@/features/scan/ScanPage';
import { useFirstAnswer } from '../useFirstAnswer';
import { CatalogueProposalConfirmation } from './CatalogueProposalConfirmation';
import { CatalogueProposalEditState } from './CatalogueProposalEditState';
import type { InitialArtists } from './initialArtists';
import type { ProposalKind, StoredProposal } from './ProposalKind';
import { useCatalogProposalEditContext } from './queries';

/** What the link to a proposal says, whatever its kind. */
export interface CatalogueProposalScreenProps extends InitialArtists {
  /** The record whose proposal is edited; without it, a new one is proposed. */
  editId?: string;
  initialName?: string;
  /** It was opened from a select that lacks the record. */
  returnToSelection?: boolean;
}

/** What a form starts from, and where it reports its end. */
export interface ProposalDraft<Stored> extends CatalogueProposalScreenProps {
  /** The edited record as it first arrived. */
  stored?: Stored;
  editContext: UseQueryResult<Stored>;
  onSubmitted: (proposal: Proposal) => void;
}

interface FrameProps<Stored> extends CatalogueProposalScreenProps {
  kind: Pick<ProposalKind<unknown>, 'resource' | 'texts'>;
  children: (draft: ProposalDraft<Stored>) => ReactNode;
}

/** The road of every catalogue proposal: the wait for an edited record, then the form, then the confirmation. */
export function CatalogueProposalScreenFrame<Stored extends StoredProposal>({
  kind: { resource, texts },
  children: renderForm,
  ...entry
}: FrameProps<Stored>) {
  const { t } = useAppTranslation();
  const editContext = useCatalogProposalEditContext<Stored>(resource, entry.editId);
  const stored = useFirstAnswer(editContext.data);
  const [submittedProposal, setSubmittedProposal] = useState<Proposal | null>(null);

  return (
    <ScanPage title={entry.editId ? t('scan.editProposalTitle') : t(texts.title)}>
      {submittedProposal ? (
        <CatalogueProposalConfirmation
          proposal={submittedProposal}
          texts={texts}
          returnToSelection={Boolean(entry.returnToSelection)}
          returnToArtist={entry.initialArtist !== undefined}
        />
      ) : entry.editId && !stored ? (
        <CatalogueProposalEditState request={editContext} />
      ) : (
        renderForm({ ...entry, stored, editContext, onSubmitted: setSubmittedProposal })
      )}
    </ScanPage>
  );
}
