/** The rules by which a draft of the profile relates to what is saved. */

const PROFILE_FIELDS = ['displayUsername', 'bio', 'twitter', 'instagram', 'discord', 'country'] as const;

export type ProfileField = (typeof PROFILE_FIELDS)[number];
export type ProfileValues = Record<ProfileField, string>;

export const mapFields = (getText: (field: ProfileField) => string) =>
  Object.fromEntries(PROFILE_FIELDS.map((field) => [field, getText(field)])) as ProfileValues;

export const readValues = (record: Partial<Record<ProfileField, string | null>>): ProfileValues =>
  mapFields((field) => record[field] ?? '');

/** The fields that differ by more than the spaces around them, trimmed. */
export function createProfilePatch(draft: ProfileValues, saved: ProfileValues): Partial<ProfileValues> {
  const changed = PROFILE_FIELDS.filter((field) => draft[field].trim() !== saved[field].trim());
  return Object.fromEntries(changed.map((field) => [field, draft[field].trim()]));
}

/** The draft once `next` is what is saved: an untouched field follows, a changed one keeps the typed text. */
export function rebaseValues(draft: ProfileValues, saved: ProfileValues, next: ProfileValues): ProfileValues {
  const changed = createProfilePatch(draft, saved);
  // A field without news stays as it is, down to the space that was just typed.
  return mapFields((field) => (field in changed || next[field] === saved[field] ? draft[field] : next[field]));
}

export const areIdsEqual = (a: readonly string[], b: readonly string[]): boolean =>
  a.length === b.length && a.every((id, index) => id === b[index]);

/** `next` with the `moved` ids where the user has put them: behind those that they follow in the draft. */
export function rebaseOrder(draft: string[], moved: ReadonlySet<string>, next: string[]): string[] {
  const order = next.filter((id) => !moved.has(id));
  draft.forEach((id, index) => {
    if (!moved.has(id) || !next.includes(id)) return;
    const previous = draft.slice(0, index).findLast((other) => order.includes(other));
    order.splice(previous === undefined ? 0 : order.indexOf(previous) + 1, 0, id);
  });
  return order;
}
