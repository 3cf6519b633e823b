import type { Database } from '../../database/Database';
import { claimUpload, findUpload } from './uploads';

/** How the session service turns an upload into an account's picture. */
export const createAvatars = (database: Database) => ({
  /** Only one's own unused upload. The present avatar may be named again: the first answer may have been lost. */
  mayAdopt(user: { id: string; image?: string | null }, imageKey: string): boolean {
    const upload = findUpload(database, imageKey);
    return upload?.userId === user.id && upload.profile === 'user' && (!upload.isUsed || imageKey === user.image);
  },

  adopt: (userId: string, imageKey: string) => database.write(() => claimUpload(database, userId, imageKey, 'user')),
});

export type Avatars = ReturnType<typeof createAvatars>;
