import { picksFor } from '../../art/picks';
import { dayOf } from '../../days';
import { collectors, userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { badges, tierFor } from './badges';
import { measures, type Progress } from './measures';

const given: Record<string, Progress> = {
  mina: { pioneer: 1 },
  sora: { pioneer: 1, founding_supporter: 1 },
};

const visitStreaks = { mina: 42, sora: 120, natsumi: 9 };

/** What everybody's data has earned them, unlocked at some time in the last weeks. */
export function addBadges(sample: Sample): void {
  for (const [username, days] of Object.entries(visitStreaks)) {
    sample.add('visitStreak', { userId: userIdOf(username), lastDay: dayOf(sample.now), days });
  }
  for (const { username } of collectors) {
    const userId = userIdOf(username);
    const picks = picksFor(`badges:${username}`);
    const measured = Object.values(measures).map((measure) => measure(sample.database, userId));
    const earned: Progress = Object.assign({}, given[username], ...measured);
    for (const badge of badges) {
      const progress = earned[badge.code];
      if (!progress) continue;
      const tier = tierFor(badge, progress);
      const unlockedAt = tier > 0 ? sample.daysAgo(picks.between(1, 30)) : null;
      sample.add('userBadge', { userId, code: badge.code, tier, progress, unlockedAt });
    }
  }
}
