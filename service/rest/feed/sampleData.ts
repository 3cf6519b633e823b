import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { readSampleCards } from '../photocards/sampleData';

export function addFeed(sample: Sample): void {
  const newest = readSampleCards(sample).slice(0, 2);
  const news = [
    { type: 'followed_user', actor: 'annika', hours: 2 },
    { type: 'photocard_added', actor: 'natsumi', hours: 7, photocardIds: newest.map((card) => card.id) },
    { type: 'followed_user', actor: 'wren', hours: 26 },
  ];
  news.forEach(({ actor, hours, ...activity }, index) =>
    sample.add('activity', {
      ...activity,
      id: stableId(`activity:${index + 1}`),
      recipientId: userIdOf('mina'),
      actorId: userIdOf(actor),
      createdAt: sample.hoursAgo(hours),
    }),
  );
}
