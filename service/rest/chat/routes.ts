import { Hono } from 'hono';
import { readerOf } from '../../http/reader';
import type { SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { listConversations } from './listConversations';

export const chatRoutes = ({ database }: Service) =>
  new Hono<SignedIn>().get('/chat/conversations', (c) => c.json(listConversations(database, readerOf(c))));
