/*
 * Turns the parameters of the current route into a screen. The link is read first, then the
 * artists that it names are loaded, and only then is the form for its kind mounted, because a form
 * takes its starting values once. Without a known kind the picker is drawn instead.
 */
import { useRoute } from 'expo-router';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ScanPage } from '@/features/scan/ScanPage';
import { AlbumCatalogueProposalScreen } from '../album/AlbumCatalogueProposalScreen';
import { ArtistCatalogueProposalScreen } from '../artist/ArtistCatalogueProposalScreen';
import { CatalogueProposalEditState } from '../frame/CatalogueProposalEditState';
import { LabelCatalogueProposalScreen } from '../label/LabelCatalogueProposalScreen';
import { MemberCatalogueProposalScreen } from '../member/MemberCatalogueProposalScreen';
import { PobCatalogueProposalScreen } from '../pob/PobCatalogueProposalScreen';
import { CatalogueProposalResourcePicker } from './CatalogueProposalResourcePicker';
import { readProposalLink } from './proposalLink';
import { useCatalogueEntryArtists } from './queries';

const screens = {
  album: AlbumCatalogueProposalScreen,
  artist: ArtistCatalogueProposalScreen,
  member: MemberCatalogueProposalScreen,
  label: LabelCatalogueProposalScreen,
  pob: PobCatalogueProposalScreen,
};

/** Opens the form that its link asks for, or the choice of a kind. */
export function CatalogueProposalRoute() {
  const { t } = useAppTranslation();
  // `useLocalSearchParams` would decode the typed name a second time.
  const { resource, editId, artistId, artistIds, entry } = readProposalLink(useRoute().params ?? {});
  // Called before the early returns because hooks must run on every render. With no ids the query
  // is disabled.
  const artists = useCatalogueEntryArtists(artistIds);

  if (!resource) return <CatalogueProposalResourcePicker />;
  // A failed load stays here too, with its retry. An empty result is still data, so the form opens
  // if none of the artists is usable.
  if (artistIds.length > 0 && !artists.data) {
    return (
      <ScanPage title={resource === 'album' ? t('scan.proposeAlbumTitle') : t('scan.proposeMemberTitle')}>
        <CatalogueProposalEditState request={artists} />
      </ScanPage>
    );
  }

  const Screen = screens[resource];
  // A different `editId` remounts the form, so the name and picture typed for one record don't
  // carry over to another.
  return (
    <Screen
      key={editId}
      editId={editId}
      initialName={entry?.search}
      initialArtist={artists.data?.find(({ id }) => id === artistId)}
      initialArtists={artists.data}
      returnToSelection={entry !== undefined}
    />
  );
}
