import { Hono } from 'hono';
import { answerOnce } from '../http/answerOnce';
import { currentUser, requireSession } from '../http/session';
import type { Service } from '../Service';
import { accountRoutes } from './account/routes';
import { badgeRoutes } from './badges/routes';
import { countVisits } from './badges/visits';
import { binderRoutes } from './binders/routes';
import { catalogueRoutes } from './catalogue/routes';
import { chatRoutes } from './chat/routes';
import { collectionRoutes } from './collection/routes';
import { feedRoutes } from './feed/routes';
import { feedbackRoutes } from './feedback/routes';
import { gameRoutes } from './games/routes';
import { goalRoutes } from './goals/routes';
import { notificationRoutes } from './notifications/routes';
import { photocardRoutes } from './photocards/routes';
import { profileRoutes } from './profiles/routes';
import { proposalRoutes } from './proposals/routes';
import { appVersionRoutes, patchNoteRoutes } from './releases/routes';
import { reportRoutes } from './reports/routes';
import { scanRoutes } from './scan/routes';
import { tradingRoutes } from './trading/routes';
import { uploadRoutes } from './uploads/routes';

const signedInRoutes = [
  // Where two paths match, the subject that stands first answers: "/photocards/:id" would take "/photocards/search".
  accountRoutes,
  badgeRoutes,
  binderRoutes,
  catalogueRoutes,
  chatRoutes,
  collectionRoutes,
  feedRoutes,
  feedbackRoutes,
  gameRoutes,
  goalRoutes,
  notificationRoutes,
  patchNoteRoutes,
  proposalRoutes,
  reportRoutes,
  scanRoutes,
  tradingRoutes,
  uploadRoutes,
  photocardRoutes,
  profileRoutes,
];

/** The REST interface. Everything but the app version asks for a session. */
export function restRoutes(service: Service) {
  const app = new Hono().route('/', appVersionRoutes(service));
  app.use(
    requireSession(service.auth),
    countVisits(service.database),
    answerOnce(service.givenAnswers, (c) => currentUser(c).id),
  );
  for (const routes of signedInRoutes) app.route('/', routes(service));
  return app.all('*', (c) => c.json({ message: `${c.req.method} ${c.req.path} is not available` }, 404));
}
