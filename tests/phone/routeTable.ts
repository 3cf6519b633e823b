/*
 * Maps each route to what the phone must show there and, where needed, how to get there, what to
 * tap and which sheets to open and close. The table only describes: routes.test.ts makes one test
 * of each visit, runs the guest visits apart from those with a session, and compares the keys with
 * the files in src/routes, so a new route needs a row here before that comparison passes. Most of
 * the expected content names sample records of the test service, and a change to those records or
 * to a label on the screen has to be followed here.
 */
import { buildPhotocardViewerHref } from '@/core/navigation/photocardViewerLink';
import { routes } from '@/core/navigation/routes';
import type * as Batch from '@/features/scan/batch/contributionBatchStore';
import { createContributionItem } from '@/features/scan/batch/contributionItem';
import { files } from '@/platform/files';
import { specialCardIds } from '../../service/rest/photocards/sample/specialCards';
import { userIdOf } from '../../service/sampleData/collectors';

/** A whole text on the screen, or the label of a field, button or picture. */
export type Content = string | RegExp;

/**
 * Before anything is pressed, none of the texts in "shows" may be on the screen, so choose texts
 * that the page below lacks. The long press goes to the first match at once, without waiting,
 * whereas each tap waits until its target is there and takes touches. For the message sheet in
 * explore, a card is held, "Send by message" and "Send to Jun" are tapped, and "Send photocard"
 * must appear. The first Back must remove that text, then "Recent conversations" must still be
 * there and go with the second Back. The route must stay the same throughout.
 */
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

/**
 * A visit runs in a fixed order: arrange, open the link, taps, shows, sheets, then back to the
 * home screen or, for a guest, to the entry screen. Visits share one running app, which is started
 * again only after a failed visit, so what a visit changes can still be there for later ones.
 * Without a path, the browser table must have a row for the route. Both visits of the games route
 * use that same address and differ only in their taps. While waiting, the route on top must equal
 * "leadsTo" or else the row's key, so "+not-found" passes only once the home route is on top.
 */
export type Visit = {
  /** Puts into the running app what only the phone's own dialogs could bring there. */
  arrange?: () => void;
  /** Absent where it is the one that the browser tests' table has first for the route. */
  path?: string;
  /** What to tap on arriving, one after the other. */
  taps?: Content[];
  /** Name something that comes from the records: a title is also there when nothing could be loaded. */
  shows: Content[];
  /**
   * The sheets are opened one after the other on the same page, which is not loaded again in
   * between, so their order matters. Each one starts from what the Back of the one before has
   * left. In the binder row, the first sheet taps "Edit binder", and the last one can begin with
   * "Photocard slot" because editing is still on. Its "below" then names "Stop editing binder",
   * and the second Back ends the editing. Moving a sheet within the list can therefore mean
   * changing its taps.
   */
  sheets?: Sheet[];
  /** Opened without a session. All others are opened as `mina`. */
  asGuest?: true;
  /** The route that it hands over to. */
  leadsTo?: string;
};

/** Like the phone's own, its address has a "%" in it. */
const PHOTO = `${files.cacheFolder}%2540collector/card.jpg`;

/**
 * Serves as "arrange" for the second visit of the contribute route. The visit before it opens the
 * same address with no batch and expects "Not found", so the two must keep this order. The store
 * is required when the function runs, not imported above, because a new start of the app can load
 * its modules again, and a store from an earlier load would not be the one that the screens read.
 * The import at the top brings in only types and loads nothing. After a failed visit the app is
 * restarted before this runs, so the batch lands in the new app.
 */
function pickBatch() {
  // That of this start of the app.
  const { useContributionBatchStore } = require<typeof Batch>('@/features/scan/batch/contributionBatchStore');
  // Writes the items straight into the store, in place of any that were there, without going
  // through a picker. The ids differ while both items show the same photo, so the two can be told
  // apart only by id. PHOTO holds "%2540", which one decoding turns into "%40" and a second one
  // into "@". An address that is decoded once more than it was encoded therefore names a different
  // file, and the scan visits that carry PHOTO in their link depend on that not happening.
  useContributionBatchStore.setState({ items: ['a', 'b'].map((id) => createContributionItem(id, { uri: PHOTO })) });
}

/**
 * The new chat and the collection page are addressed by user id, whereas the profile page below
 * takes the username "jun" as it is. The id is worked out from the name by the sample data's own
 * helper, so none has to be written down here. Visits with a session run as mina, which makes jun
 * the other collector, the one whose profile offers "Message" and "Report".
 */
const jun = userIdOf('jun');

/** Every file of `src/routes`, with what it must show on the phone. Several visits of one route go into a list. */
export const routeTable: Record<string, Visit | Visit[]> = {
  'auth-entry': { asGuest: true, shows: ['Skip'] },
  login: { asGuest: true, shows: ['Email or Username', 'Password'] },
  register: { asGuest: true, shows: ['Create your account'] },
  'forgot-password': { asGuest: true, shows: ['Send reset link'] },
  'reset-password': { asGuest: true, shows: ['New password'] },

  '(auth)/username-setup': { shows: ['Choose your username'] },
  '(auth)/welcome': { shows: ['Welcome to Vellumtrove'] },
  '(auth)/artist-selection': { shows: ['Choose your artists', 'AURORA TAXI'] },

  '(auth)/(tabs)/index': { shows: ['For You', 'Thaw', 'AURORA TAXI', /^\w+, \d+ years old$/] },
  '(auth)/activity': { shows: [/ followed you, /, /^Your photocard was validated/] },

  '(auth)/(tabs)/explore': {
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
  '(auth)/search': { shows: ['Artists & Groups', 'Foxlight'] },
  '(auth)/search-catalog/[entity]': { shows: ['Foxlight', 'Stan'] },
  '(auth)/recent-additions': { shows: [/ • 20\d\d$/] },
  '(auth)/artists/[publicId]': {
    shows: ['Moss Garden Records', /^Open .*profile$/, /^Yeoul, /],
    sheets: [{ taps: ['Sort'], shows: ['Youngest first'] }],
  },
  '(auth)/albums/[publicId]': {
    path: routes.album('marble-soda-first-fizz'),
    shows: ['EP / Mini Album', /^MARBLE SODA • .*ver\./],
    sheets: [
      { taps: ['Filter'], shows: ['POB only'] },
      { taps: ['Manage album possession'], shows: ['Version not specified'] },
      { taps: ['Report'], shows: ['Incorrect information'] },
    ],
  },
  '(auth)/members/[publicId]': {
    shows: ['Birthday', 'Marble Run, MARBLE SODA'],
    sheets: [{ taps: ['Filter'], shows: ['Show results', /^Marble Run, \d+$/] }],
  },
  '(auth)/labels/[publicId]': {
    shows: ['KORALIE, Disbanded, Debut 2018'],
  },

  '(auth)/photocards/[initialPhotocardId]': [
    {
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
    shows: ['See who already has this card.', /^@\w+/],
  },
  '(auth)/photocards/[initialPhotocardId]/edit-proposal': {
    shows: ['Firefly Radio', 'Replace front image', 'Submit Proposal'],
  },

  '(auth)/(tabs)/library': { shows: ['Top loaders', 'Every autumn leaf', 'Collection Stats'] },
  '(auth)/binders/[binderId]': {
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
  '(auth)/binders/create': { shows: ['New Binder', '9 cards', 'Create binder'] },
  '(auth)/binders/settings': {
    shows: ['Binder name', 'Save'],
  },
  '(auth)/goals/index': { shows: ['The whole moon'] },
  '(auth)/goals/[id]': [
    {
      shows: [/^\d+ \/ \d+ owned$/, 'Missing cards'],
      sheets: [{ taps: ['Edit'], shows: ['Goal name', 'Save'] }],
    },
    { path: routes.goal('new'), shows: ['Goal name', / • 20\d\d$/] },
  ],
  '(auth)/goals/[id]/matches': {
    shows: ['Collectors for you', 'Prepare a request'],
  },
  '(auth)/goals/[id]/want': { shows: ['Open card 1'] },

  '(auth)/(tabs)/scan': { shows: ['Scan your photocards', 'Contribute content'] },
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
  '(auth)/scan/proposals': { shows: ['Patchwork', 'Withdraw'] },

  '(auth)/(tabs)/trading': { shows: ['I want', 'Annika', 'Prepare a request'] },
  '(auth)/trading/requests/index': { shows: ['Awaiting response', 'You offer'] },
  '(auth)/trading/requests/new': {
    shows: ['Increase quantity', 'Load more', 'Send request'],
  },
  '(auth)/trading/requests/[requestId]': {
    shows: ['Proposal v1', '×1', 'Accept this version'],
  },
  '(auth)/trading/safety': {
    shows: ['Everything went well', 'Block this collector'],
  },

  '(auth)/chat/index': { shows: [/Do you sleeve everything\?$/, 'Replied'] },
  '(auth)/chat/[conversationId]': [
    {
      shows: ['I am not jealous at all', 'Photocard unavailable', 'Send message'],
    },
    { path: routes.chatNew(jun, 'jun'), shows: ['Send message'] },
  ],

  '(auth)/profiles/[userId]/index': [
    {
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
    path: routes.profileCollection(jun),
    shows: [/ • /],
    sheets: [
      { taps: ['Sort'], shows: ['Date added'] },
      { taps: ['Filter'], shows: ['Show results'] },
    ],
  },
  '(auth)/profiles/[userId]/follows': {
    shows: [/^Followers [(]/, /^@[a-z]/],
  },

  '(auth)/(tabs)/games': [
    {
      shows: ['Play today', 'Best 9/10', 'Recent attempts'],
      sheets: [{ taps: ['Best 9/10', 'One artist'], shows: ['Catalogue scope', 'Foxlight'] }],
    },
    { taps: ['Best 9/10', 'Whole catalogue', 'Play Which album?'], shows: ['Round 1/10'] },
  ],
  '(auth)/daily-challenge': [
    { shows: ['20s', /^Resets at /] },
    { taps: ["Start today's challenge"], shows: [/^Round 1/] },
  ],

  '(auth)/settings/index': {
    shows: ['@mina', 'Logout'],
    sheets: [
      { taps: [/^Language/], shows: ['Deutsch'] },
      { taps: ['Discover Vellumtrove'], shows: ['Skip'] },
    ],
  },
  '(auth)/settings/account/index': {
    shows: ['@mina', 'Update your password to keep your account secure.'],
  },
  '(auth)/settings/account/profile': {
    shows: ['Change photo', 'Stanned artists', 'Foxlight'],
    sheets: [{ taps: [/^Country, /], shows: ['Afghanistan'] }],
  },
  '(auth)/settings/account/username': {
    shows: ['This is already your username'],
  },
  '(auth)/settings/account/password': {
    shows: ['Current password', 'Update password'],
  },
  '(auth)/settings/sessions': { shows: ['Current session', 'Firefox · Mac'] },
  '(auth)/settings/notifications': {
    shows: ['Daily Challenge reminder', 'Open settings', 'Save and quit'],
    sheets: [{ taps: ['Immediate'], shows: ['Digest'] }],
  },
  '(auth)/settings/icon': { shows: ['Gold Member', 'Winter'] },
  '(auth)/settings/offline': {
    shows: ['Offline HD images', 'HD storage on this device: 0.0 MB'],
  },
  '(auth)/settings/trading': {
    shows: ['Active', 'Pause matching'],
    sheets: [{ taps: ['Germany'], shows: ['Afghanistan'] }],
  },
  '(auth)/settings/patch-notes': {
    shows: ['The first beta', 'Seven new icons for your home screen'],
  },
  '(auth)/feedback/index': { shows: ['A shelf for empty binders', 'Answered'] },
  '(auth)/feedback/new': { shows: ['Subject', '0/2000'] },
  '(auth)/feedback/[ticketId]': {
    shows: ['Data - Answered', /^Well spotted/, 'Send message'],
  },

  gallery: { path: '/gallery', shows: ['Text fields'] },
  '+not-found': { leadsTo: '(auth)/(tabs)/index', shows: ['Library'] },
};
