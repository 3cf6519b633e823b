import type { Context, Env } from 'hono';
import { createMiddleware } from 'hono/factory';

/** In bytes, of all kept answers together. */
const MAX_SIZE = 20 * 1024 * 1024;
/** What an answer takes beside its body. */
const BASE_SIZE = 1024;

/** Undefined for what was refused. */
type Answer = Promise<Response | undefined>;

/** What the service has answered to changes, for those that come again. The oldest answers make room for new ones. */
export class GivenAnswers {
  /** Without a size while it is worked out. */
  private readonly answers = new Map<string, { answer: Answer; size?: number }>();
  private size = 0;

  get = (key: string): Answer | undefined => this.answers.get(key)?.answer;

  async add(key: string, answer: Answer): Promise<void> {
    const entry: { answer: Answer; size?: number } = { answer };
    this.answers.set(key, entry);
    const body = await (await answer)?.clone().arrayBuffer();
    if (this.answers.get(key) !== entry) return;
    if (!body) return void this.answers.delete(key);

    entry.size = BASE_SIZE + body.byteLength;
    this.size += entry.size;
    for (const [oldKey, { size }] of this.answers) {
      if (this.size <= MAX_SIZE) break;
      if (size && this.answers.delete(oldKey)) this.size -= size;
    }
  }

  clear(): void {
    this.answers.clear();
    this.size = 0;
  }
}

/**
 * Makes a change only once, however often it arrives under the same `Idempotency-Key`: by the browser, which repeats a
 * request whose answer was lost, or by its user. All get the first answer, also those that come while it is worked out.
 * What was refused is tried anew. `nameCaller` keeps the answers of different callers apart; where nobody has to be signed
 * in, the id alone must be beyond guessing.
 */
export function answerOnce<E extends Env>(given: GivenAnswers, nameCaller: (c: Context<E>) => string = () => '') {
  return createMiddleware<E>(async (c, next) => {
    const changeId = c.req.header('Idempotency-Key');
    if (!changeId || c.req.method === 'GET') return next();
    // One that arrives only in part must not hold up its repetition.
    const body = await c.req.raw.arrayBuffer();
    c.req.raw = new Request(c.req.raw, { method: c.req.method, body });

    const key = [nameCaller(c), c.req.method, c.req.path, changeId].join(' ');
    for (let earlier = given.get(key); earlier; earlier = given.get(key)) {
      const answer = await earlier;
      if (answer) return answer.clone();
    }
    await given.add(
      key,
      next().then(() => (c.res.ok ? c.res.clone() : undefined)),
    );
  });
}
