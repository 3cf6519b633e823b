/*
 * Renders the form for proposing an artist or editing a stored one. Field edits go through
 * `change` into one state object, which `ProposalForm` receives together with the rights, the
 * linked records and a block that the subunits may impose. The subunit rules are worked out on
 * each render from the rights, the links and the stored record, so a new parent or label can at
 * once alter which subunits fit.
 */
import Check from 'lucide-react-native/icons/check';
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ArtistDetail } from '@/domain/records/catalogue';
import { Chip } from '@/ui/choices/Chip';
import {
  CatalogueProposalScreenFrame,
  type CatalogueProposalScreenProps,
  type ProposalDraft,
} from '../frame/CatalogueProposalScreenFrame';
import { CatalogueProposalDuplicateWarning } from '../frame/duplicates/CatalogueProposalDuplicateWarning';
import { ArtistsField } from '../frame/fields/ArtistsField';
import { DateField } from '../frame/fields/DateField';
import { LinesField } from '../frame/fields/LinesField';
import { ProposalField } from '../frame/fields/ProposalField';
import { ProposalForm } from '../frame/ProposalForm';
import { useCreationRights } from '../frame/queries';
import { useFormValues } from '../frame/useFormValues';
import { artistProposal, getInitialArtistDetails } from './artistProposal';
import { ArtistSubunitField } from './ArtistSubunitField';
import { CountriesField } from './CountriesField';
import { LabelField } from './LabelField';
import { getSubunitRules } from './subunitRules';

/**
 * Passes the draft from the frame on to the form, whose hooks can't run before there is one.
 */
export function ArtistCatalogueProposalScreen(props: CatalogueProposalScreenProps) {
  return (
    <CatalogueProposalScreenFrame<ArtistDetail> kind={artistProposal} {...props}>
      {(draft) => <ArtistProposalForm draft={draft} />}
    </CatalogueProposalScreenFrame>
  );
}

/**
 * Parents and subunits exclude each other: the parents field rejects artists already chosen as
 * subunits, and `ArtistSubunitField` does the reverse. Both tests are needed, since either list
 * may be filled first.
 */
function ArtistProposalForm({ draft }: { draft: ProposalDraft<ArtistDetail> }) {
  const { t } = useAppTranslation();
  const { stored, editContext } = draft;
  const [artist, change] = useFormValues(() => getInitialArtistDetails(stored));
  // No artist ids are passed here, so choosing parents doesn't change what is asked.
  const rights = useCreationRights('artist');
  // The label counts as a link just as the parents do, so its status bears on the rules too.
  // Subunits are left out, because they are what the rules judge against these links.
  const links = artist.label ? [...artist.parents, artist.label] : artist.parents;
  // One set of rules serves both the `isBlocked` test and the subunit field, so the two can't
  // disagree. The chosen subunits are tested again on each render because a later choice can
  // change the rules: an approved subunit may be attached to a group that is published at once,
  // but not after a pending parent is added.
  const subunitRules = getSubunitRules({ rights, links, stored, editContext });

  return (
    <ProposalForm
      kind={artistProposal}
      draft={draft}
      details={artist}
      rights={rights}
      links={links}
      isBlocked={artist.subunits.some(subunitRules.blocksSubmission)}
      renderMatches={(name) => <CatalogueProposalDuplicateWarning entity="ARTIST" name={name} />}
      submitIcon={Check}
    >
      <LinesField
        label={t('scan.artistAliases')}
        placeholder={t('scan.artistAliasesPlaceholder')}
        maxLength={12_900}
        value={artist.aliases}
        onChangeText={(aliases) => change({ aliases })}
      />
      <CountriesField codes={artist.countries} onChange={(countries) => change({ countries })} />
      <ArtistTypeField soloist={artist.soloist} onChange={(soloist) => change({ soloist })} />
      <DateField
        label={t('artist.debutDate')}
        value={artist.debutDate}
        onChange={(debutDate) => change({ debutDate })}
      />
      <DateField
        label={t('artist.disbandDate')}
        value={artist.disbandDate}
        onChange={(disbandDate) => change({ disbandDate })}
      />
      <LabelField value={artist.label} onChange={(label) => change({ label })} />
      <ArtistsField
        label={t('scan.artistParents')}
        placeholder={t('scan.artistParentsPlaceholder')}
        maxSelections={20}
        isUnavailable={({ id }) => artist.subunits.some((subunit) => subunit.id === id)}
        values={artist.parents}
        onSelect={(parents) => change({ parents })}
      />
      <ArtistSubunitField
        parents={artist.parents}
        subunits={artist.subunits}
        rules={subunitRules}
        editContext={editContext}
        onChange={(subunits) => change({ subunits })}
      />
    </ProposalForm>
  );
}

/**
 * Shows the boolean as two radio chips. A group is `false`, which is also the start value of a new
 * artist, so exactly one chip is selected at any time.
 */
function ArtistTypeField({ soloist, onChange }: { soloist: boolean; onChange: (soloist: boolean) => void }) {
  const { t } = useAppTranslation();
  return (
    <ProposalField label={t('scan.artistType')}>
      <XStack role="radiogroup" aria-label={t('scan.artistType')} gap="2">
        <Chip role="radio" label={t('scan.artistGroup')} selected={!soloist} onPress={() => onChange(false)} />
        <Chip role="radio" label={t('scan.artistSoloist')} selected={soloist} onPress={() => onChange(true)} />
      </XStack>
    </ProposalField>
  );
}
