/*
 * Deals cards to traders before playing requests, which read those lots.
 */
import type { Sample } from '../../sampleData/Sample';
import { addRequests } from './sample/requests';
import { addTraders } from './sample/traders';

export function addTrading(sample: Sample): void {
  addTraders(sample);
  addRequests(sample);
}
