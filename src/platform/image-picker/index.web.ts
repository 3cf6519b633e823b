import type { Size } from '../images/types';
import type { ImagePicker, PickedImage, PickerAnswer, PickerOptions } from './types';

function chooseFiles({ multiple, capture }: { multiple: boolean; capture?: string }): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', hidden: true });
  input.multiple = multiple;
  if (capture) input.setAttribute('capture', capture);
  document.body.append(input);
  return new Promise<File[]>((resolve) => {
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  }).finally(() => input.remove());
}

/** Nothing for a file that is no picture: whoever decodes it will say so. */
const measure = (uri: string) =>
  new Promise<Partial<Size>>((resolve) => {
    const image = new Image();
    image.addEventListener('load', () => resolve({ width: image.naturalWidth, height: image.naturalHeight }));
    image.addEventListener('error', () => resolve({}));
    image.src = uri;
  });

async function toPickedImage(file: File): Promise<PickedImage> {
  const uri = URL.createObjectURL(file);
  return { uri, fileName: file.name, mimeType: file.type, fileSize: file.size, ...(await measure(uri)) };
}

async function pick(options: PickerOptions, capture?: string): Promise<PickerAnswer> {
  const chosen = await chooseFiles({ multiple: options.allowsMultipleSelection ?? false, capture });
  const taken = chosen.slice(0, options.selectionLimit || undefined);
  const assets = await Promise.all(taken.map(toPickedImage));
  return { canceled: assets.length === 0, assets, isCut: taken.length < chosen.length };
}

const grant = async () => ({ granted: true, canAskAgain: true });

/** The browser's file chooser. Expo's web form knows no limit, and drops the whole choice for one wrong file. */
export const imagePicker: ImagePicker = {
  requestCameraPermission: grant,
  requestLibraryPermission: grant,
  launchCamera: (options) => pick(options, 'environment'),
  launchLibrary: (options) => pick(options),
  readLostChoice: async () => [],
};
