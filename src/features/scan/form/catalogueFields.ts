/*
 * Turns the scan form's selections, search texts and option lists into props for its catalogue
 * selects. No state is held here: the current values come in as inputs, and every change leaves
 * through the callbacks passed alongside them. When a propose handler is supplied, the searched
 * text goes to it together with any related artists. The handler defined here answers by pushing
 * the proposal route.
 */
import { router } from 'expo-router';
import type { TFunction } from 'i18next';
import { type CatalogueProposalResource, routes } from '@/core/navigation/routes';
import { createSelectProposeAction, toOptionsFieldProps } from '@/features/catalogue/options/selectOptions';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';
import type { MultiSelectFieldProps } from '@/ui/forms/MultiSelectField';
import type { ScanMetadataFormState } from './formState';
import type { ScanMetadataOptions } from './useScanMetadataOptions';

/**
 * Derived from the option lists, so a list added there fails to compile until `onSelect` and the
 * returned record have an entry for it.
 */
type CatalogueFieldName = keyof ScanMetadataOptions['options'];
type ProposableKind = Exclude<CatalogueProposalResource, 'label'>;

/** Asks for a record that the catalogue lacks, under the name that was searched for. */
export type ProposeCatalogueEntry = (kind: ProposableKind, search: string, relatedArtists: SelectOption[]) => void;

/**
 * Only the ids of the related artists go into the route; their names and images stay behind.
 * Artists `a1` and `a2` become `relatedArtistIds: ['a1', 'a2']`, and no artists become an empty
 * array.
 */
export const openCatalogueProposal: ProposeCatalogueEntry = (kind, search, relatedArtists) =>
  router.push(routes.scanCatalogueProposal(kind, { search, relatedArtistIds: relatedArtists.map(({ id }) => id) }));

export interface CatalogueFieldInputs extends ScanMetadataFormState, Pick<ScanMetadataOptions, 'search' | 'options'> {
  onSearchChange: ScanMetadataOptions['searchHandlers'];
  onSelect: Record<CatalogueFieldName, (values: SelectOption[]) => void>;
  /** Without it, no field offers to propose a record. */
  onPropose?: ProposeCatalogueEntry;
}

/** The selects by which a card is linked to the catalogue. */
export function describeCatalogueFields(
  t: TFunction,
  { search, options, onSearchChange, onSelect, onPropose, ...form }: CatalogueFieldInputs,
): Record<CatalogueFieldName, MultiSelectFieldProps> {
  // Spread first in each entry, so the keys written after it win over any of the same name from
  // the options.
  const connect = (name: CatalogueFieldName) => ({ ...toOptionsFieldProps(options[name]), onSelect: onSelect[name] });
  // Without `onPropose` the second argument is undefined rather than a function. Members and
  // albums pass the selected artists on, so their proposal starts out linked to them; artists and
  // pobs rely on the empty default.
  const propose = (label: string, kind: ProposableKind, relatedArtists: SelectOption[] = []) =>
    createSelectProposeAction(label, onPropose && ((text) => onPropose(kind, text, relatedArtists)));

  return {
    artists: {
      ...connect('artists'),
      label: t('scan.selectArtist'),
      placeholder: t('scan.selectArtistPlaceholder'),
      values: form.selectedArtists,
      searchValue: search.artistSearch,
      onSearchChange: onSearchChange.artist,
      proposeAction: propose(t('scan.proposeArtistTitle'), 'artist'),
    },
    members: {
      ...connect('members'),
      label: t('scan.selectMember'),
      placeholder: t('scan.selectMemberPlaceholder'),
      values: form.selectedMembers,
      searchValue: search.memberSearch,
      onSearchChange: onSearchChange.member,
      proposeAction: propose(t('scan.proposeMemberTitle'), 'member', form.selectedArtists),
    },
    albums: {
      ...connect('albums'),
      label: t('scan.selectAlbum'),
      placeholder: t('scan.selectAlbumPlaceholder'),
      values: form.selectedAlbums,
      searchValue: search.albumSearch,
      onSearchChange: onSearchChange.album,
      proposeAction: propose(t('scan.proposeAlbumTitle'), 'album', form.selectedArtists),
    },
    versions: {
      ...connect('versions'),
      label: t('scan.selectVersion'),
      placeholder: t('scan.selectVersionPlaceholder'),
      values: form.selectedVersions,
      searchValue: search.versionSearch,
      onSearchChange: onSearchChange.version,
    },
    pobs: {
      ...connect('pobs'),
      label: t('scan.pobName'),
      placeholder: t('scan.pobPlaceholder'),
      values: form.selectedPobs,
      searchValue: search.pobSearch,
      onSearchChange: onSearchChange.pob,
      proposeAction: propose(t('scan.proposePobTitle'), 'pob'),
    },
  };
}
