/*
 * Edits the list of a group's subunits within the limits set by `rules`. Candidates that can't be
 * attached, or that are already parents, are unavailable; chosen ones that must stay are passed on
 * with `removalDisabled`. Hints below the field explain the limits.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Proposal } from '@/domain/enums/proposals';
import type { ArtistDetail } from '@/domain/records/catalogue';
import { FormHint } from '../FormHint';
import { ArtistsField } from '../frame/fields/ArtistsField';
import { ProposalRightsStatus } from '../frame/ProposalRightsStatus';
import type { ArtistDetails } from './artistProposal';
import type { Subunit, SubunitRules } from './subunitRules';

interface ArtistSubunitFieldProps extends Pick<ArtistDetails, 'parents' | 'subunits'> {
  rules: SubunitRules;
  /** Tells which of the edited group's subunits the collector may edit. */
  editContext: UseQueryResult<ArtistDetail>;
  /**
   * Gets the whole new selection, not just the subunit that was added or removed.
   */
  onChange: (subunits: Subunit[]) => void;
}

/**
 * The state of the rights check is shown only if the edited group has children, as there is
 * otherwise no stored subunit to remove. The ternary keeps a count of 0 from being rendered, as
 * `&&` would do.
 */
export function ArtistSubunitField({ parents, subunits, rules, editContext, onChange }: ArtistSubunitFieldProps) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="1-5">
      <ArtistsField
        label={t('scan.artistSubunits')}
        placeholder={t('scan.artistSubunitsPlaceholder')}
        maxSelections={50}
        isUnavailable={(artist) => !rules.canAttach(artist) || parents.some(({ id }) => id === artist.id)}
        values={subunits.map((subunit) => ({ ...subunit, removalDisabled: !rules.canRemove(subunit) }))}
        onSelect={onChange}
      />
      {editContext.data?.children.length ? (
        <ProposalRightsStatus request={editContext} checkingMessage={t('loading')} />
      ) : null}
      <FormHint>{t('scan.artistSubunitsRightsHint')}</FormHint>
      {rules.parentStatus !== Proposal.Approved && <FormHint>{t('scan.artistSubunitsPendingHint')}</FormHint>}
    </YStack>
  );
}
