import type { SessionUser } from '@/core/session/types';
import type { Profile } from '@/domain/records/profiles';
import { getBiasIds, getStanIds } from '@/features/collectors/favourites';
import type { ProfilePatch } from '@/features/collectors/profileApi';
import type { PickedImage } from '@/platform/image-picker/types';
import {
  areIdsEqual,
  createProfilePatch,
  mapFields,
  type ProfileField,
  type ProfileValues,
  readValues,
  rebaseOrder,
  rebaseValues,
} from './draft';

/** What the session knows of the profile, before its record has arrived. */
type Identity = Pick<SessionUser, 'displayUsername' | 'image'>;

/** Stores what `change` makes of the list that the service holds now, and gives it. */
type UpdateFavourites = (change: (latestIds: string[]) => string[]) => Promise<string[]>;

export interface ProfileEditorCommands {
  patchIdentity(displayUsername: string): Promise<void>;
  patchProfile(patch: ProfilePatch): Promise<void>;
  updateStans: UpdateFavourites;
  updateBiases: UpdateFavourites;
  /** Gives the upload's key. */
  uploadTemporaryAvatar(image: PickedImage): Promise<string>;
  finalizeAvatar(key: string): Promise<void>;
  deleteTemporaryUpload(key: string): Promise<unknown>;
  /** `fallback` goes into the session's user when the session can't be read. */
  refreshSession(fallback: Identity): Promise<void>;
  invalidateProfile(): Promise<void>;
}

interface Contents {
  values: ProfileValues;
  avatarUri: string | null;
  orderedStanIds: string[];
  orderedBiasIds: string[];
}

export interface ProfileEditorState extends Contents {
  isHydrated: boolean;
  isSaving: boolean;
  isUploadingAvatar: boolean;
  canSave: boolean;
}

type Order = 'orderedStanIds' | 'orderedBiasIds';

/** Which parts a save has stored so far. */
type SaveOutcome = { profileSaved: boolean; favoritesSaved: boolean };

const isEmpty = (record: object) => Object.keys(record).length === 0;

/** Waits for every step, and then fails as the first in the list that has failed. */
async function runConcurrently(steps: (Promise<void> | false)[]): Promise<void> {
  const results = await Promise.allSettled(steps.filter((step) => step !== false));
  const failure = results.find((result) => result.status === 'rejected');
  if (failure) throw failure.reason;
}

/**
 * A draft of the user's profile beside what is saved of it. A picked photo is uploaded at once, and becomes the avatar
 * with the next save. Everything stays editable while a save runs.
 */
export class ProfileEditor {
  private draft: Contents;
  private saved: Contents;
  /** What the user has moved since an order was last as saved. */
  private readonly moved = { orderedStanIds: new Set<string>(), orderedBiasIds: new Set<string>() };
  /** The upload behind the draft's photo, while that isn't the avatar. */
  private tempImageKey: string | null = null;
  private keyBeingAdopted: string | null = null;
  private discards = 0;
  private readonly flags = { isHydrated: false, isSaving: false, isUploadingAvatar: false };
  private readonly listeners = new Set<() => void>();
  private state: ProfileEditorState;

  constructor(
    user: Identity,
    private readonly commands: ProfileEditorCommands,
  ) {
    this.saved = { values: readValues(user), avatarUri: user.image ?? null, orderedStanIds: [], orderedBiasIds: [] };
    this.draft = { ...this.saved };
    this.state = this.createSnapshot();
  }

  /** The same object until something changes. */
  getState = (): ProfileEditorState => this.state;

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Takes a record as what is saved. Whatever the user hasn't changed follows it. */
  hydrate(profile: Pick<Profile, ProfileField | 'image' | 'stans' | 'biases'>): void {
    const { draft, saved } = this;
    const next = {
      values: readValues(profile),
      avatarUri: profile.image,
      orderedStanIds: getStanIds(profile),
      orderedBiasIds: getBiasIds(profile),
    };
    this.draft = {
      values: rebaseValues(draft.values, saved.values, next.values),
      avatarUri: this.tempImageKey ? draft.avatarUri : next.avatarUri,
      orderedStanIds: this.rebase('orderedStanIds', next),
      orderedBiasIds: this.rebase('orderedBiasIds', next),
    };
    this.saved = next;
    this.publish({ isHydrated: true });
  }

  setField(field: ProfileField, text: string): void {
    this.draft.values = { ...this.draft.values, [field]: text };
    this.publish();
  }

  moveStan = (from: number, to: number): void => this.move('orderedStanIds', from, to);

  moveBias = (from: number, to: number): void => this.move('orderedBiasIds', from, to);

  /** Fails as the upload fails, and then keeps the photo that it had. */
  async replaceAvatar(image: PickedImage): Promise<void> {
    const discardsBefore = this.discards;
    this.publish({ isUploadingAvatar: true });
    try {
      const key = await this.commands.uploadTemporaryAvatar(image);
      if (this.discards !== discardsBefore) return this.deleteUpload(key);
      this.setTempImageKey(key);
      this.draft.avatarUri = image.uri;
    } finally {
      this.publish({ isUploadingAvatar: false });
    }
  }

  /** Drops all changes and leaves no unused upload behind. A running save goes on. */
  discard(): void {
    this.discards++;
    this.setTempImageKey(null);
    this.draft = { ...this.saved };
    this.publish();
  }

  /**
   * Sends the changed parts side by side; does nothing unless `canSave`. Fails with the first failure among texts,
   * artists, members and photo. The parts that succeeded stay saved, so another save sends only the rest.
   */
  async save(): Promise<void> {
    if (!this.state.canSave) return;
    const hasPhoto = this.tempImageKey !== null;
    const outcome = { profileSaved: false, favoritesSaved: false };
    this.publish({ isSaving: true });

    const saving = runConcurrently([this.saveProfile(outcome), this.saveFavorites(outcome), this.saveAvatar()]);
    // Also after a failure: the parts that succeeded must show.
    const synchronizing = Promise.allSettled([saving]).then(() => this.synchronizeAfterSave(outcome, hasPhoto));
    await runConcurrently([saving, synchronizing]).finally(() => this.publish({ isSaving: false }));
  }

  private async saveProfile(outcome: SaveOutcome): Promise<void> {
    const sent = this.draft.values;
    const { displayUsername, ...patch } = createProfilePatch(sent, this.saved.values);
    if (displayUsername !== undefined) {
      await this.commands.patchIdentity(displayUsername);
      this.applySavedValuesToUnchangedDraft({ displayUsername }, sent);
      outcome.profileSaved = true;
    }
    if (isEmpty(patch)) return;
    await this.commands.patchProfile(patch);
    this.applySavedValuesToUnchangedDraft(patch, sent);
    outcome.profileSaved = true;
  }

  /** The draft shows the trimmed texts, except where the user has typed on since `sent`. */
  private applySavedValuesToUnchangedDraft(stored: Partial<ProfileValues>, sent: ProfileValues): void {
    const { values } = this.draft;
    this.draft.values = mapFields(
      (field) => (values[field] === sent[field] ? stored[field] : undefined) ?? values[field],
    );
    this.saved.values = { ...this.saved.values, ...stored };
  }

  private saveFavorites(outcome: SaveOutcome): Promise<void> {
    const saveOrder = async (order: Order, command: 'updateStans' | 'updateBiases') => {
      if (!this.isReordered(order)) return;
      const draft = this.draft[order];
      const ids = await this.commands[command]((latestIds) => rebaseOrder(draft, this.moved[order], latestIds));
      this.draft[order] = ids;
      this.saved[order] = ids;
      outcome.favoritesSaved = true;
    };
    return runConcurrently([saveOrder('orderedStanIds', 'updateStans'), saveOrder('orderedBiasIds', 'updateBiases')]);
  }

  private async saveAvatar(): Promise<void> {
    const key = this.tempImageKey;
    if (!key) return;
    const { avatarUri } = this.draft;
    this.keyBeingAdopted = key;
    try {
      await this.commands.finalizeAvatar(key);
      this.saved.avatarUri = avatarUri;
      if (this.tempImageKey === key) this.tempImageKey = null;
    } catch (error) {
      // It was spared for this save, and no other will come. Should only the answer be lost, the service keeps it.
      if (this.tempImageKey !== key) this.deleteUpload(key);
      throw error;
    } finally {
      this.keyBeingAdopted = null;
    }
  }

  /** A photo counts even when its step failed: it may have been adopted, with only the answer lost. */
  private synchronizeAfterSave({ profileSaved, favoritesSaved }: SaveOutcome, hasPhoto: boolean): Promise<void> {
    const { values, avatarUri } = this.saved;
    const touchesSession = profileSaved || hasPhoto;
    return runConcurrently([
      touchesSession && this.commands.refreshSession({ displayUsername: values.displayUsername, image: avatarUri }),
      (touchesSession || favoritesSaved) && this.commands.invalidateProfile(),
    ]);
  }

  /** The order stays when either position lies outside it. */
  private move(order: Order, from: number, to: number): void {
    const ids = this.draft[order];
    const id = ids[from];
    if (id === undefined || ids[to] === undefined) return;
    if (!this.isReordered(order)) this.moved[order].clear();
    this.moved[order].add(id);
    const others = ids.filter((other) => other !== id);
    this.draft[order] = [...others.slice(0, to), id, ...others.slice(to)];
    this.publish();
  }

  private rebase(order: Order, next: Contents): string[] {
    return this.isReordered(order) ? rebaseOrder(this.draft[order], this.moved[order], next[order]) : next[order];
  }

  private isReordered(order: Order): boolean {
    return !areIdsEqual(this.draft[order], this.saved[order]);
  }

  private setTempImageKey(key: string | null): void {
    if (this.tempImageKey && this.tempImageKey !== this.keyBeingAdopted) this.deleteUpload(this.tempImageKey);
    this.tempImageKey = key;
  }

  private deleteUpload(key: string): void {
    // An upload that stays behind is nothing the user could mend.
    this.commands.deleteTemporaryUpload(key).catch(() => {});
  }

  private createSnapshot(): ProfileEditorState {
    const { draft, flags } = this;
    const hasTextChanges = !isEmpty(createProfilePatch(draft.values, this.saved.values));
    const hasFavoritesChanges = this.isReordered('orderedStanIds') || this.isReordered('orderedBiasIds');
    const hasChanges = hasTextChanges || hasFavoritesChanges || this.tempImageKey !== null;
    const isReady = flags.isHydrated && !flags.isSaving && !flags.isUploadingAvatar;
    return { ...draft, ...flags, canSave: hasChanges && isReady && draft.values.displayUsername.trim() !== '' };
  }

  private publish(flags?: Partial<typeof this.flags>): void {
    Object.assign(this.flags, flags);
    this.state = this.createSnapshot();
    for (const listener of this.listeners) listener();
  }
}
