/*
 * Joins the label's rules and texts to the shared proposal form. The frame supplies the draft, and
 * the form hands the typed name to the duplicate warning.
 */
import type { Label } from '@/domain/records/catalogue';
import { CatalogueProposalScreenFrame, type CatalogueProposalScreenProps } from '../frame/CatalogueProposalScreenFrame';
import { CatalogueProposalDuplicateWarning } from '../frame/duplicates/CatalogueProposalDuplicateWarning';
import { ProposalForm } from '../frame/ProposalForm';
import { useCreationRights } from '../frame/queries';
import { labelProposal } from './labelProposal';

export function LabelCatalogueProposalScreen(props: CatalogueProposalScreenProps) {
  // Called without artist ids, since a label's rights are asked for by kind alone. Details stay
  // empty because a label has nothing beyond its name and image.
  const rights = useCreationRights('label');
  return (
    <CatalogueProposalScreenFrame<Label> kind={labelProposal} {...props}>
      {(draft) => (
        <ProposalForm
          kind={labelProposal}
          draft={draft}
          details={{}}
          rights={rights}
          renderMatches={(name) => <CatalogueProposalDuplicateWarning entity="LABEL" name={name} />}
        />
      )}
    </CatalogueProposalScreenFrame>
  );
}
