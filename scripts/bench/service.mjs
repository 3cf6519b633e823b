/*
 * Times two starts of the service and one page of the newest cards.
 */
import { timeAnswer } from './lib/time.mjs';

export const title = 'The local service';

export async function measure(bench) {
  const first = await bench.startService();
  await first.stop();
  // Takes over the data folder of the first service, which is stopped before, so this start finds
  // its data already there.
  const service = await bench.startService({ dataDir: first.dataDir });
  const page = await bench.signIn(service);
  const feedPage = { context: { type: 'home', sort: 'recent' }, limit: 30 };

  return [
    { figure: 'first start', value: first.startMs, unit: 'ms' },
    { figure: 'later start', value: service.startMs, unit: 'ms' },
    {
      figure: 'a page of the newest cards',
      value: await timeAnswer(page, `${service.origin}/api/photocards/by-context/v3`, feedPage),
      unit: 'ms',
      limit: 50,
    },
  ];
}
