import { imagePicker } from '.';
import type { PickedImage, PickerOptions, PickerPermission } from './types';

type Failure = { status: 'failed'; error: Error };

type PermissionResult = { status: 'resolved'; permission: PickerPermission } | Failure;

type LibraryResult =
  | { status: 'selected'; assets: [PickedImage, ...PickedImage[]]; isCut?: boolean }
  | { status: 'cancelled' }
  | Failure;

function toFailure(error: unknown): Failure {
  if (error instanceof Error) return { status: 'failed', error };
  return { status: 'failed', error: new Error(typeof error === 'string' ? error : 'Image picker failed') };
}

/** Asks for the photo library. Never fails. */
export async function requestMediaLibraryPermissionSafely(
  request = imagePicker.requestLibraryPermission,
): Promise<PermissionResult> {
  try {
    return { status: 'resolved', permission: await request() };
  } catch (error) {
    return toFailure(error);
  }
}

/** Opens the photo library. Never fails; an empty choice counts as cancelled. */
export async function launchImageLibrarySafely(
  options: PickerOptions,
  launch = imagePicker.launchLibrary,
): Promise<LibraryResult> {
  try {
    const { canceled, assets, isCut } = await launch(options);
    const [first, ...others] = assets ?? [];
    return canceled || !first ? { status: 'cancelled' } : { status: 'selected', assets: [first, ...others], isCut };
  } catch (error) {
    return toFailure(error);
  }
}
