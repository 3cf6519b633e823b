/** A list that changes while it is read repeats entries on its next page: each keeps its first place only. */
export function uniqueById<Item extends { id: string }>(items: readonly Item[]): Item[] {
  const byId = new Map<string, Item>();
  for (const item of items) if (!byId.has(item.id)) byId.set(item.id, item);
  return [...byId.values()];
}
