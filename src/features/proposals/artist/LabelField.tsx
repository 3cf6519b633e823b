/*
 * Chooses one label or none from a searched list, and offers to propose a label that isn't there.
 * `search.field` connects the text input, while `search.rested` is what the query runs on.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { Proposal } from '@/domain/enums/proposals';
import { MultiSelectField } from '@/ui/forms/MultiSelectField';
import { toQueryFieldProps } from '../frame/fields/toQueryFieldProps';
import { useRestedSearch } from '../frame/fields/useRestedSearch';
import type { LinkedRecord } from '../frame/readiness';
import { useLabelOptions } from './queries';

/**
 * A pending label 'Kite' with the tag 'pending' reads 'Kite (pending)'. `proposal` is carried
 * along because the form treats the chosen label as a link, whose status matters there.
 */
const toArtistProposalLabelOptions = (labels: LinkedRecord[], pendingTag: string): LinkedRecord[] =>
  labels.map(({ id, name, proposal }) => ({
    id,
    proposal,
    name: proposal === Proposal.Proposed ? `${name} (${pendingTag})` : name,
  }));

interface LabelFieldProps {
  value: LinkedRecord | null;
  onChange: (label: LinkedRecord | null) => void;
}

/**
 * The select works with lists, so the single value is wrapped on the way in and unwrapped on the
 * way out; an emptied selection becomes null.
 */
export function LabelField({ value, onChange }: LabelFieldProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const search = useRestedSearch();
  const labels = useLabelOptions(search.rested);

  return (
    <MultiSelectField
      {...search.field}
      {...toQueryFieldProps(labels)}
      label={t('artist.label')}
      placeholder={t('scan.artistLabelPlaceholder')}
      options={toArtistProposalLabelOptions(labels.data ?? [], t('scan.pendingLabelTag'))}
      maxSelections={1}
      values={value ? [value] : []}
      onSelect={([label]) => onChange(label ?? null)}
      proposeAction={{
        label: t('scan.proposeLabelTitle'),
        // The typed text goes along as the search of the new proposal.
        onPress: (text) => navigate(routes.scanCatalogueProposal('label', { search: text, relatedArtistIds: [] })),
      }}
    />
  );
}
