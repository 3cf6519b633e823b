import type { GameDifficulty, GameDifficultyConfig } from '@/domain/games/difficulty';
import type { UserBadge } from './badges';

export type GameMode = 'guess_album' | 'chronology';

/** The part of the catalogue that rounds are drawn from. */
export type GameScope = { type: 'all' } | { type: 'saved_artists' } | { type: 'artist'; artistId: string };

/** An album to pick or to put in order. */
export type GameOption = { id: string; label: string; image: string | null };

/** A round shows as many of its first options as its difficulty allows. */
export type GuessAlbumRound = { id: string; mode: 'guess_album'; photocard: { image: string }; choices: GameOption[] };
export type ChronologyRound = { id: string; mode: 'chronology'; items: GameOption[] };
export type GameRound = GuessAlbumRound | ChronologyRound;

/** The id of a choice, or the ids of the items from the oldest to the newest. */
export type GameAnswer = string | string[];

/** `difficulty` is the one at which the round was played. */
export type GameRoundAnswer = { roundId: string; answer: GameAnswer; difficulty: GameDifficulty };

export type GameAttempt = {
  id: string;
  mode: GameMode;
  scope: GameScope;
  rounds: GameRound[];
  answers: (GameRoundAnswer & { isCorrect: boolean })[];
  difficultyConfig: GameDifficultyConfig;
  /** May be missing until the attempt is completed. */
  score?: number;
  maximumScore: number;
};

export type GameAnswerResult = { isCorrect: boolean; nextDifficulty: GameDifficulty };

/** `newlyCompleted` is false when an earlier call had completed it. */
export type CompletedGameAttempt = GameAttempt & { newlyCompleted: boolean };

export type RecentGameAttempt = {
  id: string;
  mode: GameMode | 'daily_challenge';
  completedAt: string | null;
  score: number;
  maximumScore: number;
};

export type GamesProfile = {
  /** Days in a row with a completed game. */
  playStreak: number;
  personalBests: Partial<Record<GameMode, number>>;
  /** The unlocked ones among the games' badges. */
  badges: UserBadge[];
  recentAttempts: RecentGameAttempt[];
};

export type DailyChallengeConfig = {
  roundCount: number;
  roundDurationMs: number;
  /** How many members a round offers to choose from. */
  choiceCount: number;
};

type DailyChallenge = {
  challengeId: string;
  /** When the next challenge begins. */
  nextResetAt: string;
  config: DailyChallengeConfig;
};

export type DailyChallengeStatus = DailyChallenge & {
  /** Whatever is neither "started" nor "completed" counts as not started. */
  playState: 'not_started' | 'started' | 'completed';
  attempt?: { totalScore: number };
};

type DailyChallengeProgress = {
  state: 'started' | 'completed';
  startedAt: string;
  completedAt: string | null;
  /** May lie ahead while a verdict is shown. Without it the round's whole time is left. */
  currentRoundStartedAt?: string | null;
  totalScore: number;
};

export type DailyChallengeChoice = { memberId: string; name: string; image: string | null };

export type DailyChallengeRound = {
  id: string;
  /** From 0. */
  position: number;
  photocard: { image: string };
  choices: DailyChallengeChoice[];
};

type DailyChallengeVerdict = {
  roundId: string;
  /** Null when the time ran out. */
  selectedMemberId: string | null;
  isCorrect: boolean;
  correctAnswer: Pick<DailyChallengeChoice, 'memberId' | 'name'>;
};

export type DailyChallengeAnswer = DailyChallengeVerdict & {
  score: number;
  usedRemainingMs: number;
  answeredAt: string;
};

export type DailyChallengeAttempt = DailyChallenge & {
  attempt: DailyChallengeProgress;
  /** Those revealed so far. */
  rounds: DailyChallengeRound[];
  answers: DailyChallengeAnswer[];
};

export type DailyChallengeAnswerResult = DailyChallengeVerdict & {
  awardedPoints: number;
  /** The time left that the service counted. */
  timing: { usedRemainingMs: number };
  attempt: Omit<DailyChallengeProgress, 'startedAt'>;
  nextRound: DailyChallengeRound | null;
};

export type DailyLeaderboard = { currentUserRank: number | null };

export type MonthlyLeaderboard = DailyLeaderboard & { currentUser?: { totalScore: number; daysPlayed: number } | null };
