/*
 * Times how long the service takes to start a game in each mode, called directly with the cookies
 * of a signed-in page.
 */
import { headersOf, medianOf } from './lib/time.mjs';

export const title = 'Games: answers of the service';

const modes = { guess_album: '"Which album?"', chronology: '"Chronology"' };

export async function measure(bench) {
  const service = await bench.startService();
  const headers = await headersOf(await bench.signIn(service));
  const attempts = `${service.origin}/api/gamification/games/attempts`;

  async function timeStart(mode) {
    const body = JSON.stringify({ mode, scope: { type: 'all' } });
    const start = performance.now();
    const answer = await fetch(attempts, { method: 'POST', headers, body });
    // The body is read before the clock stops, so the time covers the whole answer, and before the
    // status is checked, so the error can quote its message.
    const attempt = await answer.json();
    const milliseconds = performance.now() - start;
    if (!answer.ok) throw new Error(`${mode}: ${answer.status} ${attempt.message}`);
    // Only one attempt can run at a time.
    await fetch(`${attempts}/${attempt.id}`, { method: 'DELETE', headers });
    return milliseconds;
  }

  const rows = [];
  // The key is the mode sent to the service, the value its name in the table.
  for (const [mode, name] of Object.entries(modes)) {
    const value = await medianOf(9, () => timeStart(mode));
    rows.push({ figure: `the start of ${name} on the whole catalogue`, value, unit: 'ms', limit: 100 });
  }
  return rows;
}
