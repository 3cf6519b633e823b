import type { PickerPermission } from './types';

/** What a screen should offer after this answer. Access to some photos is enough to pick one. */
export function getMediaLibraryPermissionAction(permission: PickerPermission): 'allowed' | 'retry' | 'settings' {
  if (permission.granted || permission.accessPrivileges === 'limited') return 'allowed';
  return permission.canAskAgain ? 'retry' : 'settings';
}

export const toMediaLibraryPermissionUiState = ({ granted, canAskAgain }: PickerPermission) => ({
  isPermissionDenied: !granted,
  canAskPermissionAgain: granted || canAskAgain,
});
