/** No back, a photo of one's own, or the back of a card that the catalogue has. */
export type VersoMode = 'none' | 'upload' | 'select';

export interface ScanMetadataVersoState {
  versoMode: VersoMode;
  /** The picked photo on the device. */
  versoImageUri: string | null;
  /** Its key, once it is uploaded. */
  versoImageKey: string | null;
  /** Who uploaded it: the service takes the key from nobody else. */
  versoUploaderId: string | null;
  isUploadingVerso: boolean;
  selectedExistingPhotocardId: string | null;
  selectedExistingVersoUrl: string | null;
}

const NO_UPLOAD = { versoImageUri: null, versoImageKey: null, versoUploaderId: null };
const NO_EXISTING = { selectedExistingPhotocardId: null, selectedExistingVersoUrl: null };

export const initialScanMetadataVersoState: ScanMetadataVersoState = {
  versoMode: 'none',
  isUploadingVerso: false,
  ...NO_UPLOAD,
  ...NO_EXISTING,
};

type ScanMetadataVersoAction =
  | { type: 'set-mode'; value: VersoMode }
  | { type: 'set-upload-uri'; value: string }
  | { type: 'upload-complete'; key: string; uploaderId: string | null }
  | { type: 'clear-upload' }
  | { type: 'set-uploading'; value: boolean }
  | { type: 'select-existing'; id: string | null; url: string | null };

export function scanMetadataVersoReducer(
  state: ScanMetadataVersoState,
  action: ScanMetadataVersoAction,
): ScanMetadataVersoState {
  switch (action.type) {
    case 'set-mode':
      return {
        ...state,
        versoMode: action.value,
        ...(action.value !== 'select' && NO_EXISTING),
        ...(action.value !== 'upload' && NO_UPLOAD),
      };
    case 'set-upload-uri':
      return { ...state, versoImageUri: action.value, versoImageKey: null };
    case 'upload-complete':
      return { ...state, versoImageKey: action.key, versoUploaderId: action.uploaderId };
    case 'clear-upload':
      return { ...state, ...NO_UPLOAD };
    case 'set-uploading':
      return { ...state, isUploadingVerso: action.value };
    case 'select-existing':
      return { ...state, selectedExistingPhotocardId: action.id, selectedExistingVersoUrl: action.url };
  }
}

/** A photo of one's own counts only once it is uploaded. */
export const isVersoReady = ({ versoMode, versoImageKey, isUploadingVerso }: ScanMetadataVersoState): boolean =>
  versoMode !== 'upload' || (Boolean(versoImageKey) && !isUploadingVerso);
