import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { planAlbums } from './planCatalogue';

/** Mina's shelf: her copies of each version in turn, and those whose version she has forgotten. */
const shelf: Record<string, { versions: number[]; unknown?: number }> = {
  'Lantern Hour': { versions: [1, 1] },
  'Nine Small Fires': { versions: [2, 0, 1], unknown: 1 },
  'Tail of Autumn': { versions: [3, 2] },
  'Sugar Static': { versions: [0, 1] },
  'The Second Moon': { versions: [], unknown: 1 },
};

export function addAlbumCopies(sample: Sample): void {
  for (const { id, plan, versionIds } of planAlbums(sample.now)) {
    const copies = shelf[plan.name];
    const add = (quantity = 0, albumVersionId?: string) => {
      if (quantity) sample.add('albumPossession', { userId: userIdOf('mina'), albumId: id, albumVersionId, quantity });
    };
    versionIds.forEach((versionId, index) => add(copies?.versions[index], versionId));
    add(copies?.unknown);
  }
}
