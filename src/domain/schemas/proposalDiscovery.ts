import { z } from 'zod';
import { includeProposedFilterSchema } from './queryFields';

/** Lets a catalogue page show a record that is still under proposal. */
export const proposalDiscoveryQuerySchema = z.object({ includeProposed: includeProposedFilterSchema });
