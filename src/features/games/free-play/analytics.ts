import { trackCustomEvent } from '@/core/analytics/track';
import type { GameAttempt } from '@/domain/records/games';

type GameEvent =
  | 'game_attempt_start'
  | 'game_attempt_resume'
  | 'game_round_answer'
  | 'game_attempt_complete'
  | 'game_replay_intent';

/** Every event of an attempt names its mode and the kind of its scope. */
export function trackGameEvent(name: GameEvent, { mode, scope }: GameAttempt, details?: Record<string, unknown>): void {
  trackCustomEvent(name, { mode, scope: scope.type, ...details });
}
