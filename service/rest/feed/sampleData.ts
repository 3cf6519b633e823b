/*
 * Adds the sample promotions, then the sample news, to the given sample.
 */
import type { Sample } from '../../sampleData/Sample';
import { addNews } from './sample/news';
import { addPromotions } from './sample/promotions';

export function addFeed(sample: Sample): void {
  addPromotions(sample);
  addNews(sample);
}
