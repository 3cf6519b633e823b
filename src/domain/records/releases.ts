export type PatchNote = { version: string; summary: string; content?: string | null };

export type ListedPatchNote = PatchNote & { id: string; createdAt: string };

export type MobileAppVersionPolicy = {
  /** Older versions of the app must update; without one, every version may be used. */
  minimalVersion?: string | null;
  /** Of the newest version. */
  patchNote?: PatchNote | null;
};
