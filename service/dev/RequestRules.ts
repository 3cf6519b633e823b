import type { HttpBindings } from '@hono/node-server';
import type { MiddlewareHandler } from 'hono';
import { z } from 'zod';

export const requestRuleSchema = z.strictObject({
  /** Any method when absent. */
  method: z.string().toUpperCase().optional(),
  /** Path as requested, such as "/api/artists"; a "*" stands for anything. */
  path: z.string().startsWith('/'),
  delayMs: z.int().min(0).optional(),
  /** Answers with this status instead of handling the request. */
  status: z.int().min(200).max(599).optional(),
  /** Whole seconds or a date, sent as `Retry-After`. */
  retryAfter: z.union([z.string(), z.number()]).optional(),
  body: z.unknown().optional(),
  /** Closes the connection: before the request is handled, or after, so that only its answer is lost. */
  drop: z.enum(['before', 'after']).optional(),
  /** How many requests it applies to; without end when absent. */
  times: z.int().min(1).optional(),
});
export type RequestRule = z.infer<typeof requestRuleSchema>;

/** Faults that tests order for chosen requests. The newest matching rule applies. */
export class RequestRules {
  private rules: RequestRule[] = [];

  get all(): readonly RequestRule[] {
    return this.rules;
  }

  add(rule: RequestRule): void {
    this.rules.unshift(rule);
  }

  clear(): void {
    this.rules = [];
  }

  /** The rule for this request, counted as used. */
  take(method: string, path: string): RequestRule | undefined {
    const rule = this.rules.find((rule) => (!rule.method || rule.method === method) && matches(rule.path, path));
    if (rule?.times !== undefined && --rule.times === 0) this.rules = this.rules.filter((other) => other !== rule);
    return rule;
  }
}

const withoutBody = new Set([204, 205, 304]);

function matches(pattern: string, path: string): boolean {
  const parts = pattern.split('*').map((part) => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`).test(path);
}

export const applyRequestRules =
  (rules: RequestRules): MiddlewareHandler<{ Bindings: HttpBindings }> =>
  async (c, next) => {
    const rule = rules.take(c.req.method, c.req.path);
    if (!rule) return next();

    if (rule.delayMs) await new Promise((resolve) => setTimeout(resolve, rule.delayMs));
    if (rule.drop === 'before') {
      c.env.incoming.socket.destroy();
      return c.body(null);
    }
    if (rule.status !== undefined) {
      const body = rule.body ?? { message: `Ordered answer ${rule.status}` };
      return new Response(withoutBody.has(rule.status) ? null : JSON.stringify(body), {
        status: rule.status,
        headers: {
          'Content-Type': 'application/json',
          ...(rule.retryAfter !== undefined && { 'Retry-After': String(rule.retryAfter) }),
        },
      });
    }
    await next();
    if (rule.drop === 'after') c.env.incoming.socket.destroy();
  };
