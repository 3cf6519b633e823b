/** Takes an id out of the chosen ones, or adds it at their end: the list keeps the order of choosing. */
export const toggleId = (ids: readonly string[], id: string): string[] =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
