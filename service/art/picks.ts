/** Choices that look free but are the same for the same text, everywhere and always. */
export type Picks = {
  /** A whole number from 0 to below `end`. */
  below(end: number): number;
  between(from: number, to: number): number;
  one<Item>(items: readonly Item[]): Item;
  chance(probability: number): boolean;
};

export function picksFor(text: string): Picks {
  let state = 2166136261;
  for (let i = 0; i < text.length; i++) state = Math.imul(state ^ text.charCodeAt(i), 16777619);

  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  const below = (end: number) => Math.floor(next() * end);

  return {
    below,
    between: (from, to) => from + next() * (to - from),
    one: <Item>(items: readonly Item[]) => items[below(items.length)] as Item,
    chance: (probability) => next() < probability,
  };
}
