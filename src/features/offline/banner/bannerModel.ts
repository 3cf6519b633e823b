/*
 * Turns the stored progress of the standard and HD copies into one model that holds all the banner
 * shows. The standard copy comes first: without it there is an invitation or nothing, and HD gets
 * its say only online and once the standard copy is proven ready. Both builders share the helpers
 * for mode, button label and percentage. Nothing here keeps state, so equal inputs give equal
 * models.
 */
import { isActivePhase, type OfflinePreparationPhase, type OfflinePreparationProgress } from '../preparation/region';

export type BannerInputs = {
  isOffline: boolean;
  isOnWifi: boolean;
  standard: OfflinePreparationProgress | undefined;
  /** Left out while HD is switched off. */
  hd: OfflinePreparationProgress | undefined;
};

type BannerTone = 'red' | 'orange' | 'green' | 'blue';

/** Online the banner keeps quiet about a ready copy, and about a run that is over in a moment. */
export type BannerMode = 'immediate' | 'delayed' | 'hidden';

export type BannerModel = {
  mode: BannerMode;
  /** What icon and colours follow. */
  visualPhase: OfflinePreparationPhase;
  tone: BannerTone;
  titleKey: string;
  detailKey: string;
  /** The label of the button, when there is one. */
  actionKey?: string;
  /**
   * The total is null while it isn't known, in which case the key must belong to a text that does
   * without it.
   */
  count?: { key: string; completed: number; total: number | null };
  /** While pictures arrive. Never 100: the run isn't over. */
  percentage?: number;
  completedAt: number | null;
  retryAt: number | null;
  /** Only the title shows until the banner is expanded. */
  isCompact: boolean;
};

const TITLE_KEYS = {
  preparing: 'offline.preparing',
  images: 'offline.preparingImages',
  saving: 'offline.preparingSaving',
  ready: 'offline.ready',
  paused: 'offline.paused',
  error: 'offline.error',
};

const TONES = {
  preparing: 'blue',
  images: 'blue',
  saving: 'blue',
  ready: 'green',
  paused: 'orange',
  error: 'red',
} as const;

/**
 * Used online when there is no progress at all. The delayed mode gives a run that starts by itself
 * time to replace it before it shows.
 */
const INVITATION: BannerModel = {
  mode: 'delayed',
  visualPhase: 'paused',
  tone: 'orange',
  titleKey: 'offline.prepareTitle',
  detailKey: 'offline.pausedOnlineDetail',
  actionKey: 'offline.resumePreparation',
  completedAt: null,
  retryAt: null,
  isCompact: false,
};

/** What the banner says to a signed-in collector; nothing when it knows nothing and can't offer anything. */
export function buildBannerModel({ isOffline, isOnWifi, standard, hd }: BannerInputs): BannerModel | undefined {
  if (!standard) return isOffline ? undefined : INVITATION;
  const model = buildStandardModel(standard, isOffline);
  // This asks for the visual phase, not the stored one, so a copy that says ready but isn't
  // available keeps its own warning instead of giving way to HD.
  return hd && !isOffline && model.visualPhase === 'ready' ? buildHdModel(hd, isOnWifi, model.completedAt) : model;
}

function buildStandardModel(progress: OfflinePreparationProgress, isOffline: boolean): BannerModel {
  const { phase, available, lastCompletedAt = null, retryAt = null } = progress;
  // A copy can be marked ready while its availability is false or not yet known. It then looks
  // paused and has the texts for an unavailable copy, without a count.
  const isUnproven = phase === 'ready' && !available;
  const visualPhase = isUnproven ? 'paused' : phase;
  // Based on the visual phase, so an unproven copy gets a button as well. Its label comes from the
  // stored phase: ready isn't paused, so the button says retry rather than resume.
  const isStopped = visualPhase === 'paused' || visualPhase === 'error';
  return {
    mode: isOffline ? 'immediate' : getOnlineMode(visualPhase),
    visualPhase,
    tone: isOffline && phase !== 'error' ? 'orange' : TONES[visualPhase],
    titleKey: isUnproven ? 'offline.unavailable' : TITLE_KEYS[phase],
    detailKey: isUnproven ? 'offline.unavailableDetail' : getDetailKey(phase, isOffline),
    actionKey: isStopped && !isOffline ? getActionKey(phase) : undefined,
    count: isUnproven ? undefined : getCount(progress),
    percentage: getPercentage(progress),
    completedAt: lastCompletedAt,
    retryAt,
    isCompact: lastCompletedAt !== null && (isActivePhase(phase) || (visualPhase === 'ready' && !isOffline)),
  };
}

function buildHdModel(
  progress: OfflinePreparationProgress,
  isOnWifi: boolean,
  completedAt: number | null,
): BannerModel {
  const { phase, completed, total, retryAt = null } = progress;
  // A stopped HD run offers its button on Wi-Fi only; on mobile data a pause is worded as waiting
  // for Wi-Fi instead.
  const isStopped = phase === 'paused' || phase === 'error';
  return {
    mode: getOnlineMode(phase),
    visualPhase: phase,
    tone: TONES[phase],
    titleKey: getHdTitleKey(phase, isOnWifi),
    detailKey: 'offline.hd.standardReady',
    actionKey: isStopped && isOnWifi ? getActionKey(phase) : undefined,
    count: phase === 'ready' || total === null ? undefined : { key: 'offline.hd.progress', completed, total },
    percentage: getPercentage(progress),
    completedAt,
    retryAt,
    isCompact: true,
  };
}

/**
 * A stop shows at once because it may need the user, whereas an active run waits out the delay and
 * a ready copy stays hidden. Offline, the standard model doesn't ask this and is immediate in
 * every phase.
 */
function getOnlineMode(phase: OfflinePreparationPhase): BannerMode {
  if (phase === 'ready') return 'hidden';
  return isActivePhase(phase) ? 'delayed' : 'immediate';
}

function getDetailKey(phase: OfflinePreparationPhase, isOffline: boolean): string {
  if (phase === 'ready') return 'offline.readyDetail';
  if (phase === 'paused') return isOffline ? 'offline.pausedDetail' : 'offline.pausedOnlineDetail';
  if (phase === 'error') return 'offline.errorDetail';
  return 'offline.preparationDetail';
}

function getHdTitleKey(phase: OfflinePreparationPhase, isOnWifi: boolean): string {
  if (phase === 'ready') return 'offline.hd.ready';
  if (phase === 'paused') return isOnWifi ? 'offline.hd.paused' : 'offline.hd.waitingWifi';
  return phase === 'error' ? 'offline.hd.error' : 'offline.hd.preparing';
}

const getActionKey = (phase: OfflinePreparationPhase) =>
  phase === 'paused' ? 'offline.resumePreparation' : 'offline.retryPreparation';

function getCount({ phase, completed, total }: OfflinePreparationProgress): BannerModel['count'] {
  // Without a total, zero completed says nothing and is left out; 40 completed gives a count of 40
  // with an unknown total.
  if (total === null) return completed > 0 ? { key: 'offline.progressUnknownTotal', completed, total } : undefined;
  // A ready copy counts as whole even if some pictures were missing: 8 of 9 is told as 9 of 9.
  if (phase === 'ready') return { key: 'offline.readyCount', completed: total, total };
  return { key: 'offline.progress', completed, total };
}

/**
 * A total of null or 0 gives no percentage, which also avoids dividing by zero. With 995 of 1000,
 * 99.5 rounds to 100 and is capped at 99.
 */
const getPercentage = ({ phase, completed, total }: OfflinePreparationProgress) =>
  isActivePhase(phase) && total ? Math.min(99, Math.round((completed / total) * 100)) : undefined;
