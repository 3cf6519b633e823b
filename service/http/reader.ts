import type { Context } from 'hono';
import { currentUser, type SignedIn } from './session';

/** Whom an answer is for. Records are made from this alone, so a socket can send the same ones as a route. */
export type Reader = {
  userId: string;
  /** Where the client reached the service: a phone may know it by another host name. */
  origin: string;
};

export const readerOf = (c: Context<SignedIn>): Reader => ({
  userId: currentUser(c).id,
  origin: new URL(c.req.url).origin,
});
