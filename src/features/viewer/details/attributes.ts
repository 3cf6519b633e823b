/*
 * Brings POBs and versions to one shape of id and name, so the same chips can draw both.
 */
import type { Photocard } from '@/domain/records/photocards';

export type AttributeItem = { id: string; name: string };

/** A stored record may lack either list. */
export function getAttributes({ pobs, versions }: Partial<Photocard>): Record<'pobs' | 'versions', AttributeItem[]> {
  return { pobs: pobs ?? [], versions: (versions ?? []).map(({ id, version }) => ({ id, name: version })) };
}
