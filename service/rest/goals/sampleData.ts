/*
 * Fills the sample data with goals for one user, each with a ranked list of cards drawn from that
 * user's split of the sample catalogue.
 */
import { slugify } from '@/domain/slugify';
import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { albumIdOf, artistIdOf, memberIdOf } from '../catalogue/sample/planCatalogue';
import { type CardChoice, splitSampleCards } from '../collection/sampleData';
import { specialCardIds } from '../photocards/sample/specialCards';

/**
 * The id follows from the slug of the name, so other sample code can find a goal by name, and a
 * new slug means a new id.
 */
export const goalIdOf = (name: string) => stableId(`goal:mina:${slugify(name)}`);

/** All goals are `mina`'s. */
export function addGoals(sample: Sample): void {
  const split = (choice: CardChoice) => splitSampleCards(sample, 'mina', choice);
  const autumn = split({ albumId: albumIdOf('Foxlight', 'Tail of Autumn') });
  const goals = {
    'Every autumn leaf': [...autumn.all, specialCardIds.withdrawn],
    'Nari through the years': split({ memberId: memberIdOf('Nari') }).all,
    'The whole moon': split({ artistId: artistIdOf('NOVALUNE') }).all,
    'Marble Run, start to finish': split({ albumId: albumIdOf('MARBLE SODA', 'Marble Run') }).all,
    'My first Foxlight page': split({ albumId: albumIdOf('Foxlight', 'Lantern Hour') }).owned.slice(0, 9),
  };
  // The order of the entries sets their age: the first is 5 days old, the second 45, the fifth
  // 165. As `listGoals` puts the newest first, it keeps this order.
  Object.entries(goals).forEach(([name, photocardIds], index) => {
    const goalId = goalIdOf(name);
    const createdAt = sample.daysAgo(5 + index * 40);
    sample.add('collectionGoal', { id: goalId, userId: userIdOf('mina'), name, createdAt });
    // Ranks start at 0 and follow the list, which is the order `readGoals` returns.
    photocardIds.forEach((photocardId, rank) => sample.add('collectionGoalCard', { goalId, photocardId, rank }));
  });
}
