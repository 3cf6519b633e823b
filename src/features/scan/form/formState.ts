import { PhotocardType } from '@/domain/enums/photocards';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';

export type AlbumSortField = 'name' | 'releaseDate';

/** What a collector has said about a photocard, apart from its pictures. */
export interface ScanMetadataFormState {
  selectedArtists: SelectOption[];
  selectedMembers: SelectOption[];
  selectedAlbums: SelectOption[];
  selectedVersions: SelectOption[];
  selectedPobs: SelectOption[];
  selectedPhotocardType: PhotocardType;
  albumSortField: AlbumSortField;
}

export const initialScanMetadataFormState: ScanMetadataFormState = {
  selectedArtists: [],
  selectedMembers: [],
  selectedAlbums: [],
  selectedVersions: [],
  selectedPobs: [],
  selectedPhotocardType: PhotocardType.Photocard,
  albumSortField: 'releaseDate',
};

export type ScanMetadataFormAction =
  | { type: 'apply-template'; value: ScanMetadataFormState }
  | { type: 'set-artists' | 'set-albums' | 'set-members' | 'set-versions' | 'set-pobs'; value: SelectOption[] }
  | { type: 'set-photocard-type'; value: PhotocardType }
  | { type: 'set-album-sort-field'; value: AlbumSortField };

/** No choice outlives the artists or albums that it was made for. */
export function scanMetadataFormReducer(
  state: ScanMetadataFormState,
  action: ScanMetadataFormAction,
): ScanMetadataFormState {
  switch (action.type) {
    case 'apply-template':
      return action.value;
    case 'set-artists':
      return {
        ...state,
        selectedArtists: action.value,
        selectedAlbums: [],
        selectedMembers: [],
        selectedPobs: [],
        selectedVersions: [],
      };
    case 'set-albums':
      return { ...state, selectedAlbums: action.value, selectedVersions: [] };
    case 'set-members':
      return { ...state, selectedMembers: action.value };
    case 'set-versions':
      return { ...state, selectedVersions: action.value };
    case 'set-pobs':
      return { ...state, selectedPobs: action.value };
    case 'set-photocard-type':
      return { ...state, selectedPhotocardType: action.value };
    case 'set-album-sort-field':
      return { ...state, albumSortField: action.value };
  }
}

/** An album whose catalogue is complete takes no new cards. */
export const hasCompletedAlbum = ({ selectedAlbums }: ScanMetadataFormState): boolean =>
  selectedAlbums.some(({ disabled }) => disabled);

/** Whether the form says enough for a new card: an artist, a member and an album that is still open. */
export const describesPhotocard = (form: ScanMetadataFormState): boolean =>
  form.selectedArtists.length > 0 &&
  form.selectedMembers.length > 0 &&
  form.selectedAlbums.length > 0 &&
  !hasCompletedAlbum(form);

/** The image type is a single choice in a field for several: ticking another switches to it, unticking resets it. */
export function choosePhotocardType(ticked: SelectOption[], current: PhotocardType): PhotocardType {
  const chosen = ticked.find(({ id }) => id !== current) ?? ticked[0];
  return Object.values(PhotocardType).find((type) => type === chosen?.id) ?? PhotocardType.Photocard;
}
