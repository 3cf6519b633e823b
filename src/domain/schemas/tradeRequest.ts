import { z } from 'zod';
import { tradeRequestSources } from '@/domain/enums/trading';
import { uuidList } from './fields';
import { numberParameter } from './queryFields';

const tradeItemSchema = z.object({
  /** The collector who gives the card. */
  ownerId: z.uuid(),
  photocardId: z.uuid(),
  quantity: z.int().min(1).max(100),
});

/** Both sides give something, so a trade has at least two items. */
const items = z.array(tradeItemSchema).min(2).max(100);

/** The version of the offer on screen: nobody answers one that they have not seen. */
const offerVersion = z.int().min(1);

export const listTradeRequestsSchema = z.object({
  cursor: z.uuid().optional(),
  limit: numberParameter(z.int().min(1).max(50)).default(20),
});

export const createTradeRequestSchema = z.object({
  recipientId: z.uuid(),
  source: z.enum(tradeRequestSources),
  items,
});

export const counterTradeRequestSchema = z.object({ expectedProposalVersion: offerVersion, items });

export const acceptTradeRequestSchema = z.object({ proposalVersion: offerVersion });

/** Declining, cancelling, confirming and the other steps that carry nothing else. */
export const tradeRequestActionSchema = z.object({ expectedProposalVersion: offerVersion.optional() });

/** Cards set aside for a request go back to matching: those named, or all of them. */
export const releaseMatchingPausesSchema = z.object({ photocardIds: uuidList(100).min(1).optional() });

export const correctTradeConfirmationSchema = z.object({ confirmed: z.boolean() });
