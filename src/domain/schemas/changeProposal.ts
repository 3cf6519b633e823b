import { z } from 'zod';
import { PhotocardType } from '@/domain/enums/photocards';
import { changeProposalEntityTypes, type ChangeProposalEntityType } from '@/domain/enums/proposals';
import { createAlbumSchema } from './album';
import { createArtistSchema } from './artist';
import { maxLength } from './fields';
import { createLabelSchema } from './label';
import { createMemberSchema } from './member';
import { photocardChangeForm, versoImageKey } from './photocard';
import { createToPatch } from './updateForm';

/** A payload holds only the fields that change, so an unknown one is refused instead of lost. */
function payloadOf<Shape extends z.ZodRawShape>(changes: z.ZodObject<Shape>) {
  return changes
    .strict()
    .refine((payload) => Object.keys(payload).length > 0, 'Payload must contain at least one field');
}

const changeProposalPayloadSchemas = {
  photocard: payloadOf(createToPatch(photocardChangeForm).extend({ imageVersoKey: versoImageKey().nullish() })),
  album: payloadOf(createToPatch(createAlbumSchema)),
  artist: payloadOf(createToPatch(createArtistSchema)),
  member: payloadOf(createToPatch(createMemberSchema)),
  label: payloadOf(createToPatch(createLabelSchema)),
} satisfies Record<ChangeProposalEntityType, z.ZodType>;

/**
 * A proposed change to an existing record. The payload is tested against the record's kind but kept as it was sent.
 */
export const createChangeProposalSchema = z
  .object({
    entityType: z.enum(changeProposalEntityTypes),
    entityId: z.uuid(),
    proposedPayload: z.record(z.string().check(maxLength(255)), z.json()),
  })
  .superRefine(
    ({ entityType, proposedPayload }, context) => {
      const { error } = changeProposalPayloadSchemas[entityType].safeParse(proposedPayload);
      for (const issue of error?.issues ?? []) {
        context.addIssue({ ...issue, path: ['proposedPayload', ...issue.path] });
      }
    },
    // A wrong id does not keep the author from learning what is wrong with the payload.
    { when: ({ issues }) => issues.every(({ path }) => path?.[0] === 'entityId') },
  );

const photocardTypes = new Map<string, PhotocardType>([
  ...Object.values(PhotocardType).map((type) => [type, type] as const),
  ['official', PhotocardType.Photocard],
]);

/** Brings a photocard's type, however it was written, into the form that the payload schema accepts. */
export function normalizeChangeProposalPayload<Payload extends Record<string, unknown>>(
  entityType: string,
  payload: Payload,
): Payload {
  if (entityType !== 'photocard' || typeof payload.type !== 'string') return payload;
  const type = photocardTypes.get(
    payload.type
      .trim()
      .toLowerCase()
      .replace(/[\s-]+/g, '_'),
  );
  return type ? { ...payload, type } : payload;
}
