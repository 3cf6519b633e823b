/** One page of a list that is read by number; pages count from 0. */
export type Page<Item> = { data: Item[]; page: number; pageSize: number; total: number; totalPages: number };
