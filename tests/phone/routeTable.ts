import { buildPhotocardViewerHref } from '@/core/navigation/photocardViewerLink';
import { routes } from '@/core/navigation/routes';
import type * as Batch from '@/features/scan/batch/contributionBatchStore';
import { createContributionItem } from '@/features/scan/batch/contributionItem';
import { files } from '@/platform/files';
import { conversationIdOf } from '../../service/rest/chat/sampleData';
import { popularCardId } from '../../service/rest/collection/sample/popularCard';
import { ticketIdOf } from '../../service/rest/feedback/sampleData';
import { specialCardIds } from '../../service/rest/photocards/sample/specialCards';
import { requestIdOf } from '../../service/rest/trading/sample/requests';
import type { SampleRecords } from './sampleRecords';

/** A whole text on the screen, or the label of a field, button or picture. */
export type Content = string | RegExp;

export type Sheet = {
  /** What to press long, before any tap. */
  holds?: Content;
  /** What to tap, one after the other. */
  taps?: Content[];
  /** What only the open sheet or editor shows. Back must close it. */
  shows: Content[];
  /** What it lay on. That must stay, until a second Back closes it. */
  below?: Content[];
};

export type Visit = {
  /** Puts into the running app what only the phone's own dialogs could bring there. */
  arrange?: () => void;
  path: string | ((sample: SampleRecords) => string);
  /** What to tap on arriving, one after the other. */
  taps?: Content[];
  /** Name something that comes from the records: a title is also there when nothing could be loaded. */
  shows: Content[];
  sheets?: Sheet[];
  /** Opened without a session. All others are opened as `mina`. */
  asGuest?: true;
  /** The route that it hands over to. */
  leadsTo?: string;
};

/** Like the phone's own, its address has a "%" in it. */
const PHOTO = `${files.cacheFolder}%2540collector/card.jpg`;

function pickBatch() {
  // That of this start of the app.
  const { useContributionBatchStore } = require<typeof Batch>('@/features/scan/batch/contributionBatchStore');
  useContributionBatchStore.setState({ items: ['a', 'b'].map((id) => createContributionItem(id, { uri: PHOTO })) });
}

const goal = ({ find }: SampleRecords) => find('collectionGoal', { name: 'The whole moon' }).id;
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

  '(auth)/(tabs)/index': { path: routes.home(), shows: ['For You', 'Thaw', 'AURORA TAXI', /^\w+, \d+ years old$/] },
  '(auth)/activity': { path: routes.activity(), shows: [/ followed you, /, /^Your photocard was validated/] },

  '(auth)/(tabs)/explore': {
    path: '/explore',
    shows: ['Missing card', / • 20\d\d$/],
    sheets: [
      { holds: / • 20\d\d$/, shows: ['View details', 'Manage quantities'] },
      {
        holds: / • 20\d\d$/,
        taps: ['Send by message', /^Send to Jun/],
        shows: ['Send photocard'],
        below: ['Recent conversations', /^Send to Jun/],
      },
    ],
  },
  '(auth)/search': { path: routes.search(), shows: ['Artists & Groups', 'Foxlight'] },
  '(auth)/search-catalog/[entity]': { path: routes.searchCatalog('ARTIST', 'fox'), shows: ['Foxlight', 'Stan'] },
  '(auth)/recent-additions': { path: routes.recentAdditions(), shows: [/ • 20\d\d$/] },
  '(auth)/artists/[publicId]': {
    path: ({ find }) => routes.artist(find('artist', { name: 'Foxlight' }).publicId),
    shows: ['Moss Garden Records', /^Open .*profile$/, /^Yeoul, /],
    sheets: [{ taps: ['Sort'], shows: ['Youngest first'] }],
  },
  '(auth)/albums/[publicId]': {
    path: ({ find }) => routes.album(find('album', { name: 'First Fizz' }).publicId),
    shows: ['EP / Mini Album', /^MARBLE SODA • .*ver\./],
    sheets: [
      { taps: ['Filter'], shows: ['POB only'] },
      { taps: ['Manage album possession'], shows: ['Version not specified'] },
      { taps: ['Report'], shows: ['Incorrect information'] },
    ],
  },
  '(auth)/members/[publicId]': {
    path: ({ find }) => routes.member(find('member', { name: 'Nari' }).publicId),
    shows: ['Birthday', 'Marble Run, MARBLE SODA'],
    sheets: [{ taps: ['Filter'], shows: ['Show results', /^Marble Run, \d+$/] }],
  },
  '(auth)/labels/[publicId]': {
    path: ({ find }) => routes.label(find('label', { name: 'Blue Hour Music' }).publicId),
    shows: ['KORALIE, Disbanded, Debut 2018'],
  },

  '(auth)/photocards/[initialPhotocardId]': [
    {
      path: routes.photocard(specialCardIds.sixPobs),
      shows: ['Foxlight', '+2', 'Community Activity'],
      sheets: [
        { taps: ['Open POBs and versions'], shows: ['POBs (6)'] },
        { taps: ['Manage quantities'], shows: ['Set 0 to remove a status.'] },
        { taps: ['Report'], shows: ['Submit report'] },
      ],
    },
    {
      path: buildPhotocardViewerHref({
        photocardId: specialCardIds.landscape,
        context: { type: 'home', sort: 'recent' },
      }),
      shows: [/^\d+ \/ \d+$/, 'Foxlight'],
    },
  ],
  '(auth)/photocards/[initialPhotocardId]/community/[status]': {
    path: routes.photocardCommunity(popularCardId, 'have'),
    shows: ['See who already has this card.', /^@\w+/],
  },
  '(auth)/photocards/[initialPhotocardId]/edit-proposal': {
    path: routes.photocardEditProposal(specialCardIds.sixPobs),
    shows: ['Firefly Radio', 'Replace front image', 'Submit Proposal'],
  },

  '(auth)/(tabs)/library': { path: routes.library(), shows: ['Top loaders', 'Every autumn leaf', 'Collection Stats'] },
  '(auth)/binders/[binderId]': {
    path: ({ find }) => routes.binder(find('binder', { name: 'Top loaders' }).id),
    shows: ['Never for trade', 'Photocard slot', 'Page 1 of 3'],
    // Back closes only what lies on top: the picker stays open below the first two.
    sheets: [
      { taps: ['Edit binder', 'Photocard slot', 'Sort'], shows: ['Date added'] },
      { taps: ['Filter'], shows: ['Show results', /^Foxlight, \d+$/] },
      { taps: ['Select several cards', / • 20\d\d$/], shows: ['Add selected cards (1)'] },
      {
        taps: ['Photocard slot', 'Placeholder'],
        shows: ['Type at least 2 characters.'],
        below: ['Stop editing binder'],
      },
    ],
  },
  '(auth)/binders/create': { path: routes.createBinder(), shows: ['New Binder', '9 cards', 'Create binder'] },
  '(auth)/binders/settings': {
    path: ({ find, mina }) => routes.binderSettings(find('binder', { userId: mina.id }).id),
    shows: ['Binder name', 'Save'],
  },
  '(auth)/goals/index': { path: routes.goals(), shows: ['The whole moon'] },
  '(auth)/goals/[id]': [
    {
      path: (sample) => routes.goal(goal(sample)),
      shows: [/^\d+ \/ \d+ owned$/, 'Missing cards'],
      sheets: [{ taps: ['Edit'], shows: ['Goal name', 'Save'] }],
    },
    { path: routes.goal('new'), shows: ['Goal name', / • 20\d\d$/] },
  ],
  '(auth)/goals/[id]/matches': {
    path: (sample) => routes.goalMatches(goal(sample)),
    shows: ['Collectors for you', 'Prepare a request'],
  },
  '(auth)/goals/[id]/want': { path: (sample) => routes.goalWant(goal(sample)), shows: ['Open card 1'] },

  '(auth)/(tabs)/scan': { path: routes.scan(), shows: ['Scan your photocards', 'Contribute content'] },
  '(auth)/scan/detail': [
    { path: routes.scanDetail(PHOTO), shows: ['Quick Scan', 'Scanned image', 'Contribute'] },
    { path: routes.scanDetail('file:///sdcard/DCIM/passport.jpg'), shows: ['Not found'] },
  ],
  '(auth)/scan/propose': {
    path: routes.scanPropose(PHOTO),
    shows: ['Artist / Group', 'Verso (Back)', 'Submit Proposal'],
  },
  '(auth)/scan/contribute': [
    { path: routes.scanContribute(), shows: ['Not found', 'Go back'] },
    {
      arrange: pickBatch,
      path: routes.scanContribute(),
      taps: ['Artist / Group'],
      shows: ['Review batch', /^Foxlight/],
    },
  ],
  '(auth)/scan/catalogue-proposal': [
    { path: routes.scanCatalogueProposal(), shows: ['What would you like to add?', 'Propose a POB'] },
    {
      path: routes.scanCatalogueProposal('label', { search: 'Blue Hour', relatedArtistIds: [] }),
      shows: ['Possible matches', 'Blue Hour Music'],
    },
    { path: routes.scanCatalogueProposal('artist', undefined, 'quilt-club'), shows: ['Thailand', 'Save changes'] },
    { path: routes.scanCatalogueProposal('member', undefined, 'nubi'), shows: ['Vocalist', 'Current image'] },
    { path: routes.scanCatalogueProposal('album', undefined, 'patchwork'), shows: ['QUILT CLUB', 'Versions 2'] },
  ],
  '(auth)/scan/proposals': { path: routes.scanProposals(), shows: ['Patchwork', 'Withdraw'] },

  '(auth)/(tabs)/trading': { path: routes.trading(), shows: ['I want', 'Annika', 'Prepare a request'] },
  '(auth)/trading/requests/index': { path: routes.tradingRequests(), shows: ['Awaiting response', 'You offer'] },
  '(auth)/trading/requests/new': {
    path: ({ find }) => routes.tradingComposer(find('user', { username: 'tofu_trades' }).id, 'mutual_match'),
    shows: ['Increase quantity', 'Load more', 'Send request'],
  },
  '(auth)/trading/requests/[requestId]': {
    path: routes.tradingRequest(requestIdOf('pending-received')),
    shows: ['Proposal v1', '×1', 'Accept this version'],
  },
  '(auth)/trading/safety': {
    path: routes.tradingSafety(requestIdOf('accepted-sent')),
    shows: ['Everything went well', 'Block this collector'],
  },

  '(auth)/chat/index': { path: routes.chat(), shows: [/Do you sleeve everything\?$/, 'Replied'] },
  '(auth)/chat/[conversationId]': [
    {
      path: routes.chat(conversationIdOf('annika')),
      shows: ['I am not jealous at all', 'Photocard unavailable', 'Send message'],
    },
    { path: (sample) => routes.chatNew(jun(sample), 'jun'), shows: ['Send message'] },
  ],

  '(auth)/profiles/[userId]/index': [
    {
      path: ({ mina }) => routes.profile(mina.id),
      shows: ['@mina', 'Yeoul', 'Top loaders'],
      sheets: [
        { taps: ['Show my QR code'], shows: ['QR code for @mina'] },
        { taps: ['Achievements', /^The Archivist, /], shows: ['Rookie'] },
      ],
    },
    {
      path: routes.profile('jun'),
      shows: ['@jun', 'Message'],
      sheets: [{ taps: ['Report'], shows: ['Submit report'] }],
    },
  ],
  '(auth)/profiles/[userId]/collection': {
    path: (sample) => routes.profileCollection(jun(sample)),
    shows: [/ • /],
    sheets: [
      { taps: ['Sort'], shows: ['Date added'] },
      { taps: ['Filter'], shows: ['Show results'] },
    ],
  },
  '(auth)/profiles/[userId]/follows': {
    path: ({ mina }) => routes.profileFollows(mina.id),
    shows: [/^Followers [(]/, /^@[a-z]/],
  },

  '(auth)/(tabs)/games': [
    {
      path: routes.games(),
      shows: ['Play today', 'Best 9/10', 'Recent attempts'],
      sheets: [{ taps: ['Best 9/10', 'One artist'], shows: ['Catalogue scope', 'Foxlight'] }],
    },
    { path: routes.games(), taps: ['Best 9/10', 'Whole catalogue', 'Play Which album?'], shows: ['Round 1/10'] },
  ],
  '(auth)/daily-challenge': [
    { path: routes.dailyChallenge(), shows: ['20s', /^Resets at /] },
    { path: routes.dailyChallenge(), taps: ["Start today's challenge"], shows: [/^Round 1/] },
  ],

  '(auth)/settings/index': {
    path: routes.settings(),
    shows: ['@mina', 'Logout'],
    sheets: [
      { taps: [/^Language/], shows: ['Deutsch'] },
      { taps: ['Discover Vellumtrove'], shows: ['Skip'] },
    ],
  },
  '(auth)/settings/account/index': {
    path: routes.settingsAccount(),
    shows: ['@mina', 'Update your password to keep your account secure.'],
  },
  '(auth)/settings/account/profile': {
    path: routes.settingsAccountProfile(),
    shows: ['Change photo', 'Stanned artists', 'Foxlight'],
    sheets: [{ taps: [/^Country, /], shows: ['Afghanistan'] }],
  },
  '(auth)/settings/account/username': {
    path: routes.settingsAccountUsername(),
    shows: ['This is already your username'],
  },
  '(auth)/settings/account/password': {
    path: routes.settingsAccountPassword(),
    shows: ['Current password', 'Update password'],
  },
  '(auth)/settings/sessions': { path: routes.settingsSessions(), shows: ['Current session', 'Firefox · Mac'] },
  '(auth)/settings/notifications': {
    path: routes.settingsNotifications(),
    shows: ['Daily Challenge reminder', 'Open settings', 'Save and quit'],
    sheets: [{ taps: ['Immediate'], shows: ['Digest'] }],
  },
  '(auth)/settings/icon': { path: routes.settingsIcon(), shows: ['Gold Member', 'Winter'] },
  '(auth)/settings/offline': {
    path: routes.settingsOffline(),
    shows: ['Offline HD images', 'HD storage on this device: 0.0 MB'],
  },
  '(auth)/settings/trading': {
    path: routes.settingsTrading(),
    shows: ['Active', 'Pause matching'],
    sheets: [{ taps: ['Germany'], shows: ['Afghanistan'] }],
  },
  '(auth)/settings/patch-notes': {
    path: routes.settingsPatchNotes(),
    shows: ['The first beta', 'Seven new icons for your home screen'],
  },
  '(auth)/feedback/index': { path: routes.feedback(), shows: ['A shelf for empty binders', 'Answered'] },
  '(auth)/feedback/new': { path: routes.feedbackNew(), shows: ['Subject', '0/2000'] },
  '(auth)/feedback/[ticketId]': {
    path: routes.feedbackDetail(ticketIdOf('answered')),
    shows: ['Data - Answered', /^Well spotted/, 'Send message'],
  },

  gallery: { path: '/gallery', shows: ['Text fields'] },
  '+not-found': { path: '/no/such/page', leadsTo: '(auth)/(tabs)/index', shows: ['Library'] },
};
