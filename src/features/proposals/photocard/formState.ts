/*
 * Holds the state of the change form: pictures are handled here, links are passed on to the
 * reducer of the scan form. The opening state is read from a card and the change proposed for it,
 * and the same readers bring the pictures back when a pick fails. A picked picture has a preview
 * but no key until its upload ends, so it can't count as a change too early. At most one source of
 * a back is kept, since another mode clears the rest.
 */
import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import {
  initialScanMetadataFormState,
  type ScanMetadataFormAction,
  scanMetadataFormReducer,
  type ScanMetadataFormState,
} from '@/features/scan/form/formState';
import type { VersoMode } from '@/features/scan/form/verso/versoState';
import type { ScanUploadResult } from '@/features/scan/photos/uploadScanImage';
import { createPhotocardProposalInitialValues, type PhotocardChangeProposalValues } from './changePayload';

type VersoUrl = string | null | undefined;

interface EditProposalFormState extends ScanMetadataFormState, PhotocardChangeProposalValues {
  /** What the previews show of a new front, a new back and a reused back. */
  frontImageUri: string | null;
  versoImageUri: string | null;
  selectedExistingVersoUrl: string | null;
  /** A new front can't be shown. */
  frontImageUnavailable: boolean;
  /** The backs that can't be shown, whether they are chosen or not. */
  missingVersos: readonly VersoUrl[];
}

/**
 * The explicit undefined is needed: spread over a state, it erases the dimensions of the front
 * before.
 */
const NO_FRONT = { frontImageUri: null, imageKey: null, imageDimensions: undefined };
const NO_UPLOAD = { versoImageUri: null, versoImageKey: null };
const NO_EXISTING = { selectedExistingPhotocardId: null, selectedExistingVersoUrl: null };
/**
 * Also serves as a marker: a failed pick compares with this very object, so `readProposedBack` has
 * to return it and not a copy.
 */
const NO_BACK = { versoMode: 'none', removeVerso: false, ...NO_UPLOAD, ...NO_EXISTING } as const;

/**
 * The preview is the image of the given card, which for an edited change is a draft that already
 * has the proposed front.
 */
function readProposedFront({ image }: Photocard, { imageKey, imageWidth, imageHeight }: PhotocardChangePayload) {
  return imageKey ? { frontImageUri: image ?? null, imageKey, imageDimensions: { imageWidth, imageHeight } } : NO_FRONT;
}

function readProposedBack({ imageVerso = null }: Photocard, payload: PhotocardChangePayload) {
  const { imageVersoKey: versoImageKey, existingVersoPhotocardId: selectedExistingPhotocardId } = payload;
  // Null means a proposed removal and undefined no change to the back, so null has to be told
  // apart before the checks for truth.
  if (versoImageKey === null) return { ...NO_BACK, removeVerso: true };
  if (versoImageKey) return { ...NO_BACK, versoMode: 'upload', versoImageKey, versoImageUri: imageVerso } as const;
  if (!selectedExistingPhotocardId) return NO_BACK;
  return {
    ...NO_BACK,
    versoMode: 'select',
    selectedExistingPhotocardId,
    selectedExistingVersoUrl: imageVerso,
  } as const;
}

/** The card as the form opens with it. For an edited change that is its draft, with the change that was proposed. */
export type FormSource = { photocard: Photocard; proposedPayload?: PhotocardChangePayload };

/**
 * Later spreads win: the card's links replace the empty ones of the scan form, and the proposed
 * pictures come last.
 */
export const hydrateEditProposalForm = ({ photocard, proposedPayload = {} }: FormSource): EditProposalFormState => ({
  ...initialScanMetadataFormState,
  ...createPhotocardProposalInitialValues(photocard),
  ...readProposedFront(photocard, proposedPayload),
  ...readProposedBack(photocard, proposedPayload),
  frontImageUnavailable: false,
  missingVersos: [],
});

/** Whether the back that the card would have can't be shown. `ownVerso` is the one that it keeps without a choice. */
export function isVersoMissing(state: EditProposalFormState, ownVerso: VersoUrl): boolean {
  const kept = state.removeVerso ? undefined : ownVerso;
  // In the mode "none" the card keeps its own back, unless that is to be removed; then nothing is
  // left that could be missing.
  const versos = { none: kept, upload: state.versoImageUri, select: state.selectedExistingVersoUrl };
  const verso = versos[state.versoMode];
  return Boolean(verso && state.missingVersos.includes(verso));
}

/**
 * Failed picks bring their source along because the state doesn't remember what it was opened
 * with.
 */
export type EditProposalFormAction =
  | ScanMetadataFormAction
  | { type: 'front-picked' | 'verso-picked'; uri: string }
  | { type: 'front-uploaded' | 'verso-uploaded'; upload: ScanUploadResult }
  | { type: 'front-pick-failed' | 'verso-pick-failed'; source: FormSource }
  | { type: 'set-verso-mode'; mode: VersoMode }
  | { type: 'select-existing-verso'; photocardId: string; url: string }
  | { type: 'remove-verso' }
  | { type: 'front-image-unavailable' | 'front-image-restored' }
  | { type: 'verso-missing' | 'verso-shown'; url: VersoUrl };

export function editProposalFormReducer(
  state: EditProposalFormState,
  action: EditProposalFormAction,
): EditProposalFormState {
  switch (action.type) {
    case 'front-picked':
      // Drops the former key at once, or the old upload would be sent under the new preview.
      return { ...state, ...NO_FRONT, frontImageUri: action.uri };
    case 'front-uploaded': {
      const { imageKey, sourceDimensions } = action.upload;
      return { ...state, imageKey, imageDimensions: sourceDimensions, frontImageUnavailable: false };
    }
    case 'front-pick-failed': {
      const front = readProposedFront(action.source.photocard, action.source.proposedPayload ?? {});
      // A preview that stays won't say a second time that its picture is missing.
      return front.frontImageUri === state.frontImageUri ? state : { ...state, ...front, frontImageUnavailable: false };
    }
    case 'front-image-unavailable':
      return { ...state, frontImageUnavailable: true };
    case 'front-image-restored':
      return { ...state, frontImageUnavailable: false };

    case 'set-verso-mode':
      // Choosing the current mode again keeps its picture, another mode starts empty. Either way a
      // removal is taken back, so "none" after a removal leaves the card's back as it is.
      return { ...state, ...(action.mode !== state.versoMode && NO_BACK), versoMode: action.mode, removeVerso: false };
    case 'verso-picked':
      return { ...state, versoImageUri: action.uri, versoImageKey: null };
    case 'verso-uploaded':
      return { ...state, versoImageKey: action.upload.imageKey };
    case 'verso-pick-failed': {
      // A proposed back returns with its own mode, even if the failed pick was made in another.
      const back = readProposedBack(action.source.photocard, action.source.proposedPayload ?? {});
      // With nothing to return to, the mode stays for another try.
      return { ...state, ...(back === NO_BACK ? NO_UPLOAD : back) };
    }
    case 'select-existing-verso':
      return { ...state, selectedExistingPhotocardId: action.photocardId, selectedExistingVersoUrl: action.url };
    case 'remove-verso':
      // The mode returns to "none" as well, the only one in which the payload heeds a removal.
      return { ...state, ...NO_BACK, removeVerso: true };
    case 'verso-missing':
      // A url may be added twice; showing the picture later removes each copy.
      return { ...state, missingVersos: [...state.missingVersos, action.url] };
    case 'verso-shown':
      return { ...state, missingVersos: state.missingVersos.filter((url) => url !== action.url) };

    case 'set-albums':
      // A reused back was chosen for the albums before, so the choice is cleared while the mode
      // stays "select".
      return { ...state, ...scanMetadataFormReducer(state, action), ...NO_EXISTING };
    default:
      // Laid over the whole state, so that the picture fields remain whichever fields the other
      // reducer returns.
      return { ...state, ...scanMetadataFormReducer(state, action) };
  }
}
