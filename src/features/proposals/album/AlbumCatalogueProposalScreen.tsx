/*
 * Renders the form for proposing an album or editing a stored one. The frame supplies a draft,
 * from which the form takes its starting values. The fields write partial changes back through
 * `change`, and `ProposalForm` receives the whole state along with the rights and the linked
 * artists.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumDetail } from '@/domain/records/catalogue';
import {
  CatalogueProposalScreenFrame,
  type CatalogueProposalScreenProps,
  type ProposalDraft,
} from '../frame/CatalogueProposalScreenFrame';
import { CatalogueProposalDuplicateWarning } from '../frame/duplicates/CatalogueProposalDuplicateWarning';
import { ArtistsField } from '../frame/fields/ArtistsField';
import { DateField } from '../frame/fields/DateField';
import { markRequired } from '../frame/fields/ProposalField';
import { ProposalForm } from '../frame/ProposalForm';
import { useCreationRights } from '../frame/queries';
import { useFormValues } from '../frame/useFormValues';
import { albumProposal, getInitialAlbumDetails } from './albumProposal';
import { AlbumTypeField } from './AlbumTypeField';
import { AlbumVersionsField } from './AlbumVersionsField';

/**
 * The form is a component of its own because its hooks need the draft, which exists only when the
 * frame calls this child function.
 */
export function AlbumCatalogueProposalScreen(props: CatalogueProposalScreenProps) {
  return (
    <CatalogueProposalScreenFrame<AlbumDetail> kind={albumProposal} {...props}>
      {(draft) => <AlbumProposalForm draft={draft} />}
    </CatalogueProposalScreenFrame>
  );
}

function AlbumProposalForm({ draft }: { draft: ProposalDraft<AlbumDetail> }) {
  const { t } = useAppTranslation();
  // `change` takes just the keys that differ, so a field below passes its own key and leaves the
  // others alone.
  const [album, change] = useFormValues(() => getInitialAlbumDetails(draft));
  // The rights are asked for with the ids of the chosen artists, so another selection asks anew.
  // The same artists also go to `ProposalForm` as the album's links.
  const artistIds = album.artists.map(({ id }) => id);
  const rights = useCreationRights('album', artistIds);

  return (
    <ProposalForm
      kind={albumProposal}
      draft={draft}
      details={album}
      rights={rights}
      links={album.artists}
      renderMatches={(name) => <CatalogueProposalDuplicateWarning entity="ALBUM" name={name} />}
    >
      <ArtistsField
        label={markRequired(t('scan.albumArtists'))}
        placeholder={t('scan.albumArtistsPlaceholder')}
        firstArtistId={draft.initialArtist?.id}
        maxSelections={100}
        values={album.artists}
        onSelect={(artists) => change({ artists })}
      />
      <AlbumTypeField value={album.type} storedType={draft.stored?.type} onChange={(type) => change({ type })} />
      <DateField
        label={t('album.releaseDate')}
        required
        value={album.releaseDate}
        onChange={(releaseDate) => change({ releaseDate })}
      />
      <AlbumVersionsField versions={album.versions} onChange={(versions) => change({ versions })} />
    </ProposalForm>
  );
}
