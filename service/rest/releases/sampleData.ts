import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';

export function addReleases(sample: Sample): void {
  sample.add('patchNote', {
    id: stableId('patch-note:1.0.0'),
    version: '1.0.0',
    summary: 'The first version',
    content: 'Your collection, your binders and your people, in one place.',
    createdAt: sample.hoursAgo(200),
  });
}
