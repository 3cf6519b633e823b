import { randomUUID } from 'node:crypto';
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

const otherDevices = [
  {
    hoursAgo: 3,
    ipAddress: '203.0.113.24',
    userAgent: 'Mozilla/5.0 (Linux; Android 15; K) AppleWebKit/537.36 Chrome/140.0.0.0 Mobile Safari/537.36',
  },
  {
    hoursAgo: 29,
    ipAddress: '198.51.100.7',
    userAgent: 'Mozilla/5.0 (Macintosh; Intel Mac OS X 14.7; rv:142.0) Gecko/20100101 Firefox/142.0',
  },
  {
    hoursAgo: 122,
    ipAddress: '192.0.2.141',
    userAgent:
      'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 Chrome/140.0.0.0 Safari/537.36 Edg/140.0.0.0',
  },
];

/** `mina` is also signed in on a phone and in two other browsers. */
export function addSessions(sample: Sample): void {
  for (const { hoursAgo, ...device } of otherDevices) {
    sample.add('session', {
      ...device,
      id: stableId(`session:mina:${device.ipAddress}`),
      userId: userIdOf('mina'),
      token: randomUUID(),
      createdAt: sample.daysAgo(30),
      updatedAt: sample.hoursAgo(hoursAgo),
      // Nobody uses these sessions, so nothing would prolong them.
      expiresAt: sample.daysAgo(-3650),
    });
  }
}
