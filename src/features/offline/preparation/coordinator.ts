import { create } from 'zustand';
import {
  type Availability,
  holdsToken,
  isActivePhase,
  type OfflinePreparationProgress,
  type ProgressReport,
  reduceRegion,
  type Region,
  type RegionEvent,
  type RegionName,
  type ReportSource,
} from './region';

/** The right of one run or check to report, until another one takes its place. */
export type OfflinePreparationTicket = { userId: string; scope: RegionName; token: symbol };

type RegionsByUser = Record<string, Partial<Record<RegionName, Region>> | undefined>;

const IDLE: Region = {};

const useRegions = create<RegionsByUser>(() => ({}));

const getRegion = (userId: string, scope: RegionName) => useRegions.getState()[userId]?.[scope] ?? IDLE;

/** Answers whether the region took the event. */
function send(userId: string, scope: RegionName, event: RegionEvent): boolean {
  const region = getRegion(userId, scope);
  const next = reduceRegion(scope, region, event);
  if (next === region) return false;
  useRegions.setState((users) => ({ [userId]: { ...users[userId], [scope]: next } }));
  return true;
}

function issueTicket(userId: string, scope: RegionName, type: 'START' | 'INSPECT'): OfflinePreparationTicket {
  const token = Symbol(type);
  send(userId, scope, { type, token });
  return { userId, scope, token };
}

/**
 * Knows how far the offline copy of each account has come in this run of the app. The runtime writes, screens read.
 * `progress` and `checked` answer false for a report that came too late and was ignored.
 */
export const offlinePreparationCoordinator = {
  getStandard: (userId: string) => getRegion(userId, 'standard').progress,
  getHd: (userId: string) => getRegion(userId, 'hd').progress,
  /** Whether screens show a run at work, or one that is about to begin. */
  isActive: (userId: string, scope: RegionName) => isActivePhase(getRegion(userId, scope).progress?.phase),

  start: (userId: string, scope: RegionName) => issueTicket(userId, scope, 'START'),
  inspect: (userId: string, scope: RegionName) => issueTicket(userId, scope, 'INSPECT'),

  isCurrent: ({ userId, scope, token }: OfflinePreparationTicket, source: ReportSource = 'run') =>
    holdsToken(getRegion(userId, scope), token, source),
  progress: ({ userId, scope, token }: OfflinePreparationTicket, report: ProgressReport) =>
    send(userId, scope, { type: 'PROGRESS', token, report }),
  checked: (ticket: OfflinePreparationTicket, availability: Availability, source: ReportSource = 'inspection') =>
    send(ticket.userId, ticket.scope, { type: 'CHECKED', token: ticket.token, availability, source }),
  failed: ({ userId, scope, token }: OfflinePreparationTicket, source: ReportSource = 'inspection') =>
    void send(userId, scope, { type: 'FAILED', token, source }),
  finish: ({ userId, scope, token }: OfflinePreparationTicket) => void send(userId, scope, { type: 'FINISH', token }),

  pause: (userId: string, scope: RegionName) => void send(userId, scope, { type: 'PAUSE', cancelsInspection: false }),
  invalidate: (userId: string, scope: RegionName) => void send(userId, scope, { type: 'INVALIDATE' }),
  clear: (userId: string, scope: RegionName) => void send(userId, scope, { type: 'CLEAR' }),

  /** Pauses every account when none is given. */
  pauseOtherAccounts(currentUserId: string | undefined): void {
    for (const userId of Object.keys(useRegions.getState())) {
      if (userId === currentUserId) continue;
      send(userId, 'standard', { type: 'PAUSE', cancelsInspection: true });
      send(userId, 'hd', { type: 'PAUSE', cancelsInspection: true });
    }
  },
};

const useProgress = (userId: string | undefined, scope: RegionName): OfflinePreparationProgress | undefined =>
  useRegions((users) => (userId ? users[userId]?.[scope]?.progress : undefined));

/** Changes many times a second during a run: read it in a small component. */
export const useOfflinePreparationState = (userId: string | undefined) => useProgress(userId, 'standard');

export const useOfflineHdProgress = (userId: string | undefined) => useProgress(userId, 'hd');
