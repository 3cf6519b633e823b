import type { Picks } from '../../art/picks';

/** Up to `count` of the items in a random order, none of them twice. */
export function draw<Item>(picks: Picks, items: readonly Item[], count = items.length): Item[] {
  const rest = [...items];
  const drawn: Item[] = [];
  while (drawn.length < count && rest.length > 0) drawn.push(...rest.splice(picks.below(rest.length), 1));
  return drawn;
}

/** Those that fit first, then the others, each in the order they had. */
export const preferring = <Item>(items: readonly Item[], fits: (item: Item) => boolean): Item[] => [
  ...items.filter(fits),
  ...items.filter((item) => !fits(item)),
];
