/*
 * Times the service's answers to four requests for mina, one after the other, each as the median
 * that `timeAnswer` gives.
 */
import { timeAnswer } from './lib/time.mjs';

export const title = 'Home and profile: answers of the service';

/**
 * Each key becomes the figure in the table, each value the path below `/api/`.
 */
const answers = {
  'the first page of the activity': 'activities/feed?pageSize=20',
  'the first page of the stans feed': 'feed/stans?pageSize=4',
  'the statistics': 'profiles/mina/stats',
  'the badges': 'gamification/users/mina/badges',
};

export async function measure(bench) {
  const service = await bench.startService();
  const page = await bench.signIn(service);

  const rows = [];
  for (const [figure, path] of Object.entries(answers)) {
    rows.push({ figure, value: await timeAnswer(page, `${service.origin}/api/${path}`), unit: 'ms', limit: 50 });
  }
  return rows;
}
