export type DailyChallengeConfig = {
  roundCount: number;
  roundDurationMs: number;
  /** How many members a round offers to choose from. */
  choiceCount: number;
};

export type DailyChallengeStatus = {
  challengeId: string;
  /** Whatever is neither "started" nor "completed" counts as not started. */
  playState: 'not_started' | 'started' | 'completed';
  /** When the next challenge begins. */
  nextResetAt: string;
  config: DailyChallengeConfig;
  attempt?: { totalScore: number };
};
