import type { HttpBindings } from '@hono/node-server';
import type { Context } from 'hono';
import { avatarAddress } from '../http/pictures';
import type { Auth } from './createAuth';

type WithUser = { user?: { image?: string | null } } | null;

/** Lets the session library answer, and turns the user's picture key into an address. */
export async function answerSession(c: Context<{ Bindings: HttpBindings }>, auth: Auth): Promise<Response> {
  // The library takes a session's address from this header. No proxy stands in front, so a client's own counts for nothing.
  c.req.raw.headers.set('x-forwarded-for', c.env.incoming.socket.remoteAddress ?? '');
  const response = await auth.handler(c.req.raw);
  if (!response.headers.get('content-type')?.includes('application/json')) return response;

  const text = await response.text();
  const answer = text ? (JSON.parse(text) as WithUser) : null;
  if (!answer?.user?.image) return new Response(text, response);
  answer.user.image = avatarAddress(new URL(c.req.url).origin, answer.user.image);
  return new Response(JSON.stringify(answer), response);
}
