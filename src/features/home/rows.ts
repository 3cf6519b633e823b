import type { ComponentType } from 'react';
import { uniqueById } from '@/core/query/uniqueById';
import { FeedType } from '@/domain/enums/feed';
import type { StansFeedModule, StansFeedPage } from '@/domain/records/feed';

/** A fixed row of the home list. Its section loads nothing until it is `enabled`. */
export type HomeModule = { kind: 'module'; type: FeedType; Section: ComponentType<{ enabled: boolean }> };

export type HomeListRow = HomeModule | { kind: 'artist'; module: StansFeedModule } | { kind: 'stans-status' };

export function buildHomeRows(modules: readonly HomeModule[], pages: readonly StansFeedPage[] = []): HomeListRow[] {
  const artists = uniqueById(pages.flatMap((page) => page.data));
  return [...modules, ...artists.map((module) => ({ kind: 'artist', module }) as const), { kind: 'stans-status' }];
}

/** Rows of one class are recycled into each other. */
export const getHomeRowClass = (row: HomeListRow) => (row.kind === 'module' ? row.type : row.kind);

export const getHomeRowKey = (row: HomeListRow) =>
  row.kind === 'artist' ? `artist:${row.module.id}` : getHomeRowClass(row);

/** Adds the types of the rows in view. With nothing to add it gives `current` itself, so that nothing is drawn again. */
export function getNextVisibleHomeTypes(
  current: ReadonlySet<FeedType>,
  viewableItems: readonly { item?: HomeListRow }[],
  modules: readonly HomeModule[],
): ReadonlySet<FeedType> {
  const next = new Set(current);
  for (const { item } of viewableItems) {
    if (item?.kind === 'artist' || item?.kind === 'stans-status') next.add(FeedType.STANS_UPDATES);
    if (item?.kind === 'module' && modules.some(({ type }) => type === item.type)) next.add(item.type);
  }
  return next.size === current.size ? current : next;
}
