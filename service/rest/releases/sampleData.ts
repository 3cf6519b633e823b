import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';

const notes = [
  {
    version: '1.0.0',
    daysAgo: 8,
    summary: 'Out of the sleeve at last',
    lines: [
      'Your collection, your binders and your people, in one place.',
      '',
      '- A daily challenge, with a reminder at ten',
      '- Seven new icons for your home screen',
      '- Your library travels with you, also without a connection',
    ],
  },
  {
    version: '0.9.0',
    daysAgo: 37,
    summary: 'Find the collector who has your missing card',
    lines: [
      '# Trading is here',
      'We compare your spares with the wish lists of others, so you no longer have to.',
      '',
      '## New',
      '- Matches, the best first',
      '- Requests and counterproposals',
      '  - with a room of their own once you both agree',
      '',
      '### Before you post a card',
      '1. Sleeve it.',
      '2. Put it in a toploader.',
      '    Stickers are welcome.',
    ],
  },
  { version: '0.8.1', daysAgo: 58, summary: 'Landscape cards no longer lie on their side', lines: null },
  {
    version: '0.8.0',
    daysAgo: 64,
    summary: 'Binders, page by page',
    lines: [
      '## New',
      '* Binders with the pages of the ones on your shelf',
      '* Every card knows its slot',
      '',
      '## Fixed',
      '* Holographic cards were counted twice. They are still worth it.',
    ],
  },
  {
    version: '0.7.0',
    daysAgo: 101,
    summary: 'The first beta',
    lines: ['Thank you to the forty collectors who photographed their cards on kitchen tables for us.'],
  },
];

export function addReleases(sample: Sample): void {
  for (const { version, daysAgo, summary, lines } of notes) {
    sample.add('patchNote', {
      id: stableId(`patch-note:${version}`),
      version,
      summary,
      content: lines?.join('\n') ?? null,
      createdAt: sample.daysAgo(daysAgo),
    });
  }
}
