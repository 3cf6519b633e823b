/*
 * Shows the form for proposing a POB, with entries of the same name listed as possible duplicates.
 * The frame hands a draft to its child function, and the form works on it by the rules in
 * `pobProposal`. The name comes back through `renderMatches`, which starts the search for
 * duplicates.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Proposal } from '@/domain/enums/proposals';
import type { PobDetail } from '@/domain/records/catalogue';
import { Note } from '@/ui/text/Note';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { CatalogueProposalScreenFrame, type CatalogueProposalScreenProps } from '../frame/CatalogueProposalScreenFrame';
import { PossibleMatches } from '../frame/duplicates/PossibleMatches';
import { SEARCH_DELAY_MS } from '../frame/fields/useRestedSearch';
import { ProposalForm } from '../frame/ProposalForm';
import { useCreationRights } from '../frame/queries';
import { pobProposal } from './pobProposal';
import { usePobProposalDuplicates } from './queries';

export function PobCatalogueProposalScreen(props: CatalogueProposalScreenProps) {
  const rights = useCreationRights('pob');
  return (
    <CatalogueProposalScreenFrame<PobDetail> kind={pobProposal} {...props}>
      {(draft) => (
        <ProposalForm
          kind={pobProposal}
          draft={draft}
          details={{}}
          rights={rights}
          renderMatches={(name) => <MatchingPobs name={name} />}
        />
      )}
    </CatalogueProposalScreenFrame>
  );
}

function MatchingPobs({ name }: { name: string }) {
  const { t } = useAppTranslation();
  // The lookup waits until the name has rested for the delay; otherwise each keystroke would have
  // a query of its own.
  const { data: matches } = usePobProposalDuplicates(useDebouncedValue(name, SEARCH_DELAY_MS));
  // No data yet, a failed lookup and a name too short to search for all end here, just as an empty
  // result does.
  if (!matches?.length) return null;

  return (
    <PossibleMatches
      title={t('scan.pobPossibleDuplicates')}
      hint={t('scan.pobDuplicateHint')}
      names={matches.map(({ name }) => name)}
    >
      {matches.map((pob) => (
        <Note key={pob.id}>
          {pob.proposal === Proposal.Proposed ? `${pob.name} · ${t('search.pendingProposal')}` : pob.name}
        </Note>
      ))}
    </PossibleMatches>
  );
}
