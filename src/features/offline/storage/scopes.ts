export const OFFLINE_LIBRARY_SYNC_SCOPE = 'offline_library';
export const OFFLINE_HD_IMAGE_SCOPE = 'offline_hd_images';

/** Whose run state or checkpoints are meant, and of which kind of run. */
export type ScopeKey = { scope: typeof OFFLINE_LIBRARY_SYNC_SCOPE | typeof OFFLINE_HD_IMAGE_SCOPE; userId: string };

export const OF_SCOPE = 'scope = $scope AND user_id = $userId';

export const scopeParams = ({ scope, userId }: ScopeKey) => ({ $scope: scope, $userId: userId });
