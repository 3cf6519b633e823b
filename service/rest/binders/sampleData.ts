/*
 * Turns the binder plans into sample rows: a binder for each plan, then its pages, then slots
 * filled with cards from the collector's sample collection. Ids are computed from the username,
 * the binder's name and the page number, so they can be worked out again without a lookup.
 */
import { slugify } from '@/domain/slugify';
import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { splitSampleCards } from '../collection/sampleData';
import { type BinderPlan, binderPlans } from './sample/binders';

export const binderIdOf = (username: string, name: string) => stableId(`binder:${username}:${slugify(name)}`);

export function addBinders(sample: Sample): void {
  for (const [username, plans] of Object.entries(binderPlans)) {
    plans.forEach((plan, position) => addBinder(sample, username, plan, position));
  }
}

function addBinder(sample: Sample, username: string, plan: BinderPlan, position: number): void {
  const id = binderIdOf(username, plan.name);
  const artistId = plan.artist && artistIdOf(plan.artist);
  // Later binders are newer: position 0 dates back 330 days and position 10 only 10. Position 11
  // would give -22.
  sample.add('binder', {
    id,
    userId: userIdOf(username),
    name: plan.name,
    coverColor: plan.color,
    gridRows: plan.grid,
    gridCols: plan.grid,
    isPhysical: plan.isPhysical,
    isPublic: plan.isPublic,
    artistId,
    position,
    createdAt: sample.daysAgo(330 - position * 32),
  });
  const pageIdOf = (page: number) => stableId(`page:${id}:${page}`);
  for (let page = 0; page < plan.pages; page++) {
    sample.add('binderPage', { id: pageIdOf(page), binderId: id, name: plan.pageNames?.[page], position: page });
  }

  // The loop uses both lists up: `shift` takes each card out, so no entry lands in two slots of
  // the binder.
  const { owned, missing } = splitSampleCards(sample, username, { artistId });
  const perPage = plan.grid ** 2;
  // `cards` limits the places visited, so placeholders and places left empty count towards it.
  for (let place = 0; place < (plan.cards ?? plan.pages * perPage); place++) {
    // With `placeholderEvery` 7, the places 6, 13 and 20 are placeholders.
    const isPlaceholder = plan.placeholderEvery !== undefined && (place + 1) % plan.placeholderEvery === 0;
    const photocardId = (isPlaceholder ? missing : owned).shift();
    // One list may run out before the other, so the place stays empty and the loop goes on.
    if (!photocardId) continue;
    // On a 3 by 3 grid, place 13 is slot 4 of page 1, both counted from 0.
    const pageId = pageIdOf(Math.floor(place / perPage));
    sample.add('binderSlot', { pageId, slotIndex: place % perPage, photocardId, isPlaceholder });
  }
}
