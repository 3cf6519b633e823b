import type { Context } from 'hono';
import { avatarAddress } from '../http/pictures';
import type { Auth } from './createAuth';

type WithUser = { user?: { image?: string | null } } | null;

/** Lets the session library answer, and turns the user's picture key into an address. */
export async function answerSession(c: Context, auth: Auth): Promise<Response> {
  const response = await auth.handler(c.req.raw);
  if (!response.headers.get('content-type')?.includes('application/json')) return response;

  const text = await response.text();
  const answer = text ? (JSON.parse(text) as WithUser) : null;
  if (!answer?.user?.image) return new Response(text, response);
  answer.user.image = avatarAddress(new URL(c.req.url).origin, answer.user.image);
  return new Response(JSON.stringify(answer), response);
}
