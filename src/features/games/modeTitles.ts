/*
 * Translation keys for game titles; `satisfies` turns a mode without one into a type error.
 */
import type { RecentGameAttempt } from '@/domain/records/games';

export const modeTitleKeys = {
  guess_album: 'games.guessAlbum.title',
  chronology: 'games.chronology.title',
  daily_challenge: 'dailyChallenge.title',
} as const satisfies Record<RecentGameAttempt['mode'], string>;
