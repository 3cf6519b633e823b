import { catalogProposalEntityTypes } from '@/domain/enums/proposals';
import { query } from '../../database/query';
import type { Sample } from '../../sampleData/Sample';
import { addCardProposals } from './sample/cardProposals';
import { addCatalogueProposals } from './sample/catalogueProposals';
import { addReviews, creationIdOf, type Rejection } from './sample/reviews';

/** More than a page of `mina`'s proposals, of every kind and status. None of them adds to what is published. */
export function addProposals(sample: Sample): void {
  const rejections = new Map([...addCatalogueProposals(sample), ...addCardProposals(sample)]);
  addCreationEntries(sample, rejections);
}

/** Every record with an author is one of their proposals, also those that other subjects have added. */
function addCreationEntries(sample: Sample, rejections: Map<string, Rejection[]>): void {
  for (const entityType of catalogProposalEntityTypes) {
    const authored = query
      .selectFrom(entityType)
      .select(['id as entityId', 'createdById as authorId', 'createdAt', 'proposal'])
      .where('createdById', 'is not', null)
      .$narrowType<{ authorId: string }>();
    for (const { entityId, authorId, createdAt, proposal } of sample.database.all(authored)) {
      const id = creationIdOf(entityId);
      const submission = { submissionType: 'creation', createdAt, updatedAt: createdAt } as const;
      sample.add('userProposal', { ...submission, id, authorId, entityType, entityId });
      addReviews(sample, id, createdAt, rejections.get(entityId) ?? [], proposal === 'approved');
    }
  }
}
