/*
 * Checks which texts, colours, mode and button buildBannerModel chooses for the progress of the
 * standard and HD copies. Each row of the table changes a few inputs of a quiet online state on
 * Wi-Fi and names only the fields that matter to it.
 */
import { type BannerInputs, type BannerModel, buildBannerModel } from './bannerModel';

const ONLINE = { isOffline: false, isOnWifi: true, standard: undefined, hd: undefined };
/**
 * The completion time makes a later run compact, and it must come through as completedAt even when
 * HD supplies the rest of the model.
 */
const ready = { phase: 'ready', available: true, completed: 9, total: 9, lastCompletedAt: 5 } as const;
const paused = { phase: 'paused', completed: 2, total: 9 } as const;

test('offline it says nothing while it knows nothing', () => {
  expect(buildBannerModel({ ...ONLINE, isOffline: true })).toBeUndefined();
});

// Undefined in an expectation demands that the field has no value, while fields left out aren't
// checked. The row with 995 of 1000 pictures guards the cap: 99.5 rounds to 100, yet 99 must show.
test.each<[string, Partial<BannerInputs>, Partial<BannerModel>]>([
  ['no copy', {}, { mode: 'delayed', titleKey: 'offline.prepareTitle', actionKey: 'offline.resumePreparation' }],
  ['a ready copy', { standard: ready }, { mode: 'hidden', tone: 'green' }],
  [
    'a ready copy offline, whatever HD does',
    { standard: ready, hd: paused, isOffline: true },
    { mode: 'immediate', titleKey: 'offline.ready', tone: 'orange', isCompact: false, actionKey: undefined },
  ],
  [
    'a first run near its end',
    { standard: { phase: 'images', completed: 995, total: 1000 } },
    { mode: 'delayed', percentage: 99, isCompact: false },
  ],
  [
    'a later run at its start',
    { standard: { ...ready, phase: 'preparing', completed: 0, total: null } },
    { percentage: undefined, count: undefined, isCompact: true },
  ],
  [
    'a failure',
    { standard: { ...paused, phase: 'error', retryAt: 8 } },
    {
      mode: 'immediate',
      tone: 'red',
      detailKey: 'offline.errorDetail',
      actionKey: 'offline.retryPreparation',
      retryAt: 8,
    },
  ],
  [
    'a pause offline',
    { standard: paused, isOffline: true },
    { detailKey: 'offline.pausedDetail', actionKey: undefined },
  ],
  [
    'HD on mobile data',
    { standard: ready, hd: paused, isOnWifi: false },
    { mode: 'immediate', titleKey: 'offline.hd.waitingWifi', isCompact: true, actionKey: undefined, completedAt: 5 },
  ],
  ['HD behind a paused copy', { standard: paused, hd: ready }, { titleKey: 'offline.paused' }],
])('%s', (_, inputs, expected) => {
  expect(buildBannerModel({ ...ONLINE, ...inputs })).toMatchObject(expected);
});
