import type { Context, Env } from 'hono';
import { createMiddleware } from 'hono/factory';

const MAX_KEPT = 1000;

/**
 * Makes a change only once, however often it arrives under the same `Idempotency-Key`: by the browser, which repeats a
 * request whose answer was lost, or by its user. All get the first answer, also those that come while it is worked out.
 * What was refused is tried anew. `nameCaller` keeps the answers of different callers apart; where nobody has to be signed
 * in, the id alone must be beyond guessing.
 */
export function answerOnce<E extends Env>(nameCaller: (c: Context<E>) => string = () => '') {
  /** Undefined for what was refused. */
  const answers = new Map<string, Promise<Response | undefined>>();

  return createMiddleware<E>(async (c, next) => {
    const changeId = c.req.header('Idempotency-Key');
    if (!changeId) return next();
    const key = [nameCaller(c), c.req.method, c.req.path, changeId].join(' ');
    for (let earlier = answers.get(key); earlier; earlier = answers.get(key)) {
      const answer = await earlier;
      if (answer) return answer.clone();
    }

    const answer = next().then(() => (c.res.ok ? c.res.clone() : undefined));
    answers.set(key, answer);
    if (answers.size > MAX_KEPT) answers.delete([...answers.keys()][0]!);
    if (!(await answer)) answers.delete(key);
  });
}
