import { routes } from '@/core/navigation/routes';
import type { SampleRecords } from './sampleRecords';

/** A whole text on the screen, or the label of a field, button or picture. */
export type Content = string | RegExp;

export type Sheet = {
  /** What to tap, one after the other. */
  taps: Content[];
  /** What only the open sheet shows. Back must close it. */
  shows: Content[];
};

export type Visit = {
  path: string | ((sample: SampleRecords) => string);
  /** Name something that comes from the records: a title is also there when nothing could be loaded. */
  shows: Content[];
  sheets?: Sheet[];
  /** Opened without a session. All others are opened as `mina`. */
  asGuest?: true;
  /** The route that it hands over to. */
  leadsTo?: string;
};

/** A screen that is still to come. */
const upcoming = (path: Visit['path']): Visit => ({ path, shows: ['Coming soon'] });
/** For an upcoming screen of whose records the sample data has none yet. */
const NO_RECORD = 'none';

const card = ({ find, mina }: SampleRecords) => find('userPhotocard', { userId: mina.id, status: 'have' }).photocardId;
const chat = ({ find, mina }: SampleRecords) => find('conversationParticipant', { userId: mina.id }).conversationId;
const jun = ({ find }: SampleRecords) => find('user', { username: 'jun' }).id;

/** Every file of `src/routes`, with how to open it and what it must show. Several visits of one route go into a list. */
export const routeTable: Record<string, Visit | Visit[]> = {
  'auth-entry': { asGuest: true, path: routes.authEntry(), shows: ['Skip'] },
  login: { asGuest: true, path: routes.login(), shows: ['Email or Username', 'Password'] },
  register: { asGuest: true, path: routes.register(), shows: ['Create your account'] },
  'forgot-password': { asGuest: true, path: routes.forgotPassword(), shows: ['Send reset link'] },
  'reset-password': { asGuest: true, path: `${routes.resetPassword()}?token=mailed`, shows: ['New password'] },

  '(auth)/username-setup': { path: routes.usernameSetup({ newAccount: true }), shows: ['Choose your username'] },
  '(auth)/welcome': { path: routes.welcome(), shows: ['Welcome to Vellumtrove'] },
  '(auth)/artist-selection': { path: routes.artistSelection(), shows: ['Choose your artists', 'AURORA TAXI'] },

  '(auth)/(tabs)/index': upcoming(routes.home()),
  '(auth)/activity': upcoming(routes.activity()),

  '(auth)/(tabs)/explore': upcoming('/explore'),
  '(auth)/search': upcoming(routes.search()),
  '(auth)/search-catalog/[entity]': upcoming(routes.searchCatalog('ARTIST', 'fox')),
  '(auth)/recent-additions': upcoming(routes.recentAdditions()),
  '(auth)/artists/[publicId]': upcoming(({ find }) => routes.artist(find('artist', { name: 'Foxlight' }).publicId)),
  '(auth)/albums/[publicId]': upcoming(({ find }) => routes.album(find('album', { name: 'First Fizz' }).publicId)),
  '(auth)/members/[publicId]': upcoming(({ find }) => routes.member(find('member', { name: 'Nari' }).publicId)),
  '(auth)/labels/[publicId]': upcoming(({ find }) => routes.label(find('label', { name: 'Blue Hour Music' }).publicId)),

  '(auth)/photocards/[initialPhotocardId]': upcoming((sample) => routes.photocard(card(sample))),
  '(auth)/photocards/[initialPhotocardId]/community/[status]': upcoming((sample) =>
    routes.photocardCommunity(card(sample), 'have'),
  ),
  '(auth)/photocards/[initialPhotocardId]/edit-proposal': upcoming((sample) =>
    routes.photocardEditProposal(card(sample)),
  ),

  '(auth)/(tabs)/library': upcoming(routes.library()),
  '(auth)/binders/[binderId]': upcoming(routes.binder(NO_RECORD)),
  '(auth)/binders/create': upcoming(routes.createBinder()),
  '(auth)/binders/settings': upcoming('/binders/settings'),
  '(auth)/goals/index': upcoming(routes.goals()),
  '(auth)/goals/[id]': upcoming(routes.goal(NO_RECORD)),
  '(auth)/goals/[id]/matches': upcoming(routes.goalMatches(NO_RECORD)),
  '(auth)/goals/[id]/want': upcoming(routes.goalWant(NO_RECORD)),

  '(auth)/(tabs)/scan': upcoming(routes.scan()),
  '(auth)/scan/detail': upcoming(routes.scanDropZoneDetail(NO_RECORD)),
  '(auth)/scan/propose': upcoming(routes.scanPropose(NO_RECORD)),
  '(auth)/scan/contribute': upcoming(routes.scanContribute()),
  '(auth)/scan/catalogue-proposal': upcoming(routes.scanCatalogueProposal('artist')),
  '(auth)/scan/proposals': upcoming(routes.scanProposals()),

  '(auth)/(tabs)/trading': upcoming(routes.trading()),
  '(auth)/trading/requests/index': upcoming(routes.tradingRequests()),
  '(auth)/trading/requests/new': upcoming('/trading/requests/new'),
  '(auth)/trading/requests/[requestId]': upcoming(routes.tradingRequest(NO_RECORD)),
  '(auth)/trading/safety': upcoming('/trading/safety'),

  '(auth)/chat/index': upcoming(routes.chat()),
  '(auth)/chat/[conversationId]': upcoming((sample) => routes.chat(chat(sample))),

  '(auth)/profiles/[userId]/index': [
    upcoming(({ mina }) => routes.profile(mina.id)),
    upcoming((sample) => routes.profile(jun(sample))),
  ],
  '(auth)/profiles/[userId]/collection': upcoming((sample) => routes.profileCollection(jun(sample))),
  '(auth)/profiles/[userId]/follows': upcoming(({ mina }) => routes.profileFollows(mina.id)),

  '(auth)/(tabs)/games': upcoming(routes.games()),
  '(auth)/daily-challenge': upcoming(routes.dailyChallenge()),

  '(auth)/settings/index': {
    path: routes.settings(),
    shows: ['@mina', 'Logout'],
    sheets: [
      { taps: [/^Language/], shows: ['Deutsch'] },
      { taps: ['Discover Vellumtrove'], shows: ['Skip'] },
    ],
  },
  '(auth)/settings/account/index': upcoming(routes.settingsAccount()),
  '(auth)/settings/account/profile': upcoming(routes.settingsAccountProfile()),
  '(auth)/settings/account/username': upcoming(routes.settingsAccountUsername()),
  '(auth)/settings/account/password': upcoming(routes.settingsAccountPassword()),
  '(auth)/settings/sessions': upcoming('/settings/sessions'),
  '(auth)/settings/notifications': upcoming('/settings/notifications'),
  '(auth)/settings/icon': upcoming('/settings/icon'),
  '(auth)/settings/offline': upcoming(routes.settingsOffline()),
  '(auth)/settings/trading': upcoming(routes.settingsTrading()),
  '(auth)/settings/patch-notes': upcoming(routes.settingsPatchNotes()),
  '(auth)/feedback/index': upcoming(routes.feedback()),
  '(auth)/feedback/new': upcoming(routes.feedbackNew()),
  '(auth)/feedback/[ticketId]': upcoming(routes.feedbackDetail(NO_RECORD)),

  gallery: { path: '/gallery', shows: ['Text fields'] },
  '+not-found': { path: '/no/such/page', leadsTo: '(auth)/(tabs)/index', shows: ['Library'] },
};
