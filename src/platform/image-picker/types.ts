/** In the browser the address ends with the page: copy what has to last. */
export type PickedImage = {
  uri: string;
  fileName?: string | null;
  mimeType?: string | null;
  width?: number;
  height?: number;
  fileSize?: number;
};

export type PickerOptions = {
  allowsMultipleSelection?: boolean;
  selectionLimit?: number;
  /** The pictures come back in the order in which they were tapped. */
  orderedSelection?: boolean;
  /** The phone's own crop step, in the shape of `aspect`. The browser has none. */
  allowsEditing?: boolean;
  aspect?: [width: number, height: number];
  /** From 0 to 1. */
  quality?: number;
};

export type PickerAnswer = {
  canceled: boolean;
  assets: PickedImage[] | null;
  /** More were chosen than `selectionLimit` allows, and the rest left out. The phone's picker doesn't let it come to that. */
  isCut?: boolean;
};

export type PickerPermission = {
  granted: boolean;
  canAskAgain: boolean;
  /** "limited" when the user allowed only some photos. */
  accessPrivileges?: 'all' | 'limited' | 'none';
};

/** The camera and the photo library, for pictures only. */
export type ImagePicker = {
  requestCameraPermission(): Promise<PickerPermission>;
  requestLibraryPermission(): Promise<PickerPermission>;
  launchCamera(options: PickerOptions): Promise<PickerAnswer>;
  launchLibrary(options: PickerOptions): Promise<PickerAnswer>;
  /** What was taken or chosen while Android ended the app to make room for the camera. It is told once. */
  readLostChoice(): Promise<PickedImage[]>;
};
