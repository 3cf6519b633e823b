export type UnreadActivityCount = { count: number };
