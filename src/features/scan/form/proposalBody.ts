/*
 * Builds the request body that proposes a photocard from the form's selections, the choice of back
 * and the result of the front's upload. Options are reduced to their ids, and optional parts are
 * left out instead of being sent empty.
 */
import type { PhotocardType } from '@/domain/enums/photocards';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';
import type { ScanUploadResult } from '../photos/uploadScanImage';
import type { ScanMetadataFormState } from './formState';
import type { ScanMetadataVersoState } from './verso/versoState';

export type PhotocardProposalBody = {
  artistIds: string[];
  memberIds: string[];
  albumIds: string[];
  type: PhotocardType;
  imageKey?: string;
  imageWidth?: number;
  imageHeight?: number;
  versionIds?: string[];
  pobIds?: string[];
  /** Never together with `existingVersoPhotocardId`. */
  imageVersoKey?: string;
  existingVersoPhotocardId?: string;
  clientSubmissionId?: string;
};

/**
 * The album sort field is dropped because it only orders a list on screen. The upload result is
 * partial, so a body can be built without a new front picture.
 */
type ProposalSelection = Omit<ScanMetadataFormState, 'albumSortField'> &
  Pick<ScanMetadataVersoState, 'versoMode' | 'versoImageKey' | 'selectedExistingPhotocardId'> &
  Partial<ScanUploadResult>;

const idsOf = (options: SelectOption[]) => options.map(({ id }) => id);

/**
 * The mode decides, not whichever value is filled in: in `select` mode a leftover `versoImageKey`
 * is ignored. At most one of the two fields comes out.
 */
function getVersoFields({ versoMode, versoImageKey, selectedExistingPhotocardId }: ProposalSelection) {
  if (versoMode === 'upload' && versoImageKey) return { imageVersoKey: versoImageKey };
  if (versoMode === 'select' && selectedExistingPhotocardId) {
    return { existingVersoPhotocardId: selectedExistingPhotocardId };
  }
  // Reached in mode `none`, and also when the chosen mode has no value yet.
  return {};
}

export function buildProposalBody(selection: ProposalSelection): PhotocardProposalBody {
  const { imageKey, sourceDimensions, selectedVersions, selectedPobs } = selection;
  return {
    artistIds: idsOf(selection.selectedArtists),
    memberIds: idsOf(selection.selectedMembers),
    albumIds: idsOf(selection.selectedAlbums),
    type: selection.selectedPhotocardType,
    ...(imageKey ? { imageKey } : {}),
    ...sourceDimensions,
    ...(selectedVersions.length > 0 && { versionIds: idsOf(selectedVersions) }),
    ...(selectedPobs.length > 0 && { pobIds: idsOf(selectedPobs) }),
    ...getVersoFields(selection),
  };
}
