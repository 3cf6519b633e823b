import { collectors, userIdOf } from '../sampleData/collectors';
import type { Sample } from '../sampleData/Sample';
import { stableId } from '../sampleData/stableId';

export function addAccounts(sample: Sample, passwordHash: string): void {
  collectors.forEach(({ username, name, role, language, avatar }, index) => {
    const userId = userIdOf(username);
    const joinedAt = sample.daysAgo(900 * 0.95 ** index);
    const dates = { createdAt: joinedAt, updatedAt: joinedAt };
    sample.add('user', {
      id: userId,
      name,
      email: `${username}@vellumtrove.test`,
      emailVerified: 1,
      image: avatar && `avatar/${avatar}`,
      username,
      displayUsername: name,
      language,
      role,
      ...dates,
    });
    sample.add('account', {
      id: stableId(`account:${username}`),
      accountId: userId,
      providerId: 'credential',
      userId,
      password: passwordHash,
      ...dates,
    });
  });
}
