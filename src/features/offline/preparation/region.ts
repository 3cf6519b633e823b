import type { OfflineAvailability, OfflineHdAvailability } from '../storage/availability';

/** The copy with its thumbnails, and the large pictures: each has a state of its own. */
export type RegionName = 'standard' | 'hd';

export type OfflinePreparationPhase = 'preparing' | 'images' | 'saving' | 'ready' | 'paused' | 'error';

/** What a run says of itself. */
export type ProgressReport = {
  phase: OfflinePreparationPhase;
  completed: number;
  /** Null while not yet known. */
  total: number | null;
  retryAt?: number | null;
};

/** What screens read of a region. A record is never changed: every change makes a new one. */
export type OfflinePreparationProgress = ProgressReport &
  Partial<Pick<OfflineAvailability, 'available' | 'failed' | 'lastCompletedAt'>> &
  Partial<Pick<OfflineHdAvailability, 'bytes' | 'cleanupPending'>>;

export type Region = {
  /** The token of the run that owns the region. */
  run?: symbol;
  /** The token of the check whose result it waits for. */
  inspection?: symbol;
  /** Missing while nothing is known. */
  progress?: OfflinePreparationProgress;
};

export type ReportSource = 'run' | 'inspection';

export type Availability = OfflineAvailability | OfflineHdAvailability;

export type RegionEvent =
  | { type: 'START' | 'INSPECT' | 'FINISH'; token: symbol }
  | { type: 'PROGRESS'; token: symbol; report: ProgressReport }
  | { type: 'CHECKED'; token: symbol; source: ReportSource; availability: Availability }
  | { type: 'FAILED'; token: symbol; source: ReportSource }
  | { type: 'PAUSE'; cancelsInspection: boolean }
  | { type: 'INVALIDATE' | 'CLEAR' };

export const isActivePhase = (phase: OfflinePreparationPhase | undefined): boolean =>
  phase === 'preparing' || phase === 'images' || phase === 'saving';

/** Whether the region still listens to this writer. A run drowns out every check. */
export const holdsToken = ({ run, inspection }: Region, token: symbol, source: ReportSource): boolean =>
  source === 'run' ? run === token : inspection === token && !run;

/** The region after an event; the same one when the event comes from a writer that was replaced. */
export function reduceRegion(name: RegionName, region: Region, event: RegionEvent): Region {
  const { run, progress } = region;
  const enter = (phase: OfflinePreparationPhase, changes?: Partial<OfflinePreparationProgress>) => ({
    completed: 0,
    total: null,
    ...progress,
    ...changes,
    phase,
  });

  switch (event.type) {
    case 'START':
      return { run: event.token, progress: enter('preparing', { completed: 0, total: null, retryAt: null }) };
    case 'INSPECT':
      return { ...region, inspection: event.token };
    case 'PROGRESS': {
      if (run !== event.token) return region;
      const { phase } = event.report;
      // The standard copy is ready only once a check has proved it.
      return { run, progress: enter(name === 'standard' && phase === 'ready' ? 'saving' : phase, event.report) };
    }
    case 'CHECKED':
      if (!holdsToken(region, event.token, event.source)) return region;
      return { ...region, progress: enter(derivePhase(event.availability, event.source), event.availability) };
    case 'FAILED': {
      const hasRunStopped = event.source === 'run' && (progress?.phase === 'paused' || progress?.phase === 'error');
      if (hasRunStopped || !holdsToken(region, event.token, event.source)) return region;
      return { ...region, progress: enter('error') };
    }
    case 'FINISH':
      return run === event.token ? { progress } : region;
    case 'PAUSE':
      if (isActivePhase(progress?.phase)) return { progress: enter('paused') };
      return run || event.cancelsInspection ? { progress } : region;
    case 'INVALIDATE':
      return { progress: enter('paused', name === 'standard' ? { available: false } : undefined) };
    case 'CLEAR':
      return {};
  }
}

function derivePhase(availability: Availability, source: ReportSource): OfflinePreparationPhase {
  if ('phase' in availability) return availability.phase;
  if (availability.failed) return 'error';
  if (availability.available) return 'ready';
  // An incomplete copy is a failure only of a run that claims to have completed it.
  return source === 'run' ? 'error' : 'paused';
}
