import { picksFor } from '../../art/picks';
import { collectors, traders, userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { artistIdOf, memberIdOf } from '../catalogue/sample/planCatalogue';

/** Besides these, about a third of all collectors follow each one. */
const certainFollows = new Set(['mina>jun', 'jun>mina', ...traders.map(({ username }) => `${username}>mina`)]);

export function addProfiles(sample: Sample): void {
  const createdAt = sample.hoursAgo(2000);
  for (const { username, bio, instagram, country, stans = [] } of collectors) {
    const userId = userIdOf(username);
    sample.add('profile', { userId, bio, instagram, country });
    stans.forEach((name, rank) => sample.add('stan', { userId, artistId: artistIdOf(name), rank, createdAt }));
    addFollows(sample, username);
  }
  ['Yeoul', 'Nari', 'Iden'].forEach((name, rank) =>
    sample.add('bias', { userId: userIdOf('mina'), memberId: memberIdOf(name), rank, createdAt }),
  );
}

function addFollows(sample: Sample, follower: string): void {
  for (const { username } of collectors) {
    const pair = `${follower}>${username}`;
    if (username === follower || !(certainFollows.has(pair) || picksFor(pair).chance(0.35))) continue;
    sample.add('follow', {
      followerId: userIdOf(follower),
      followedId: userIdOf(username),
      createdAt: sample.hoursAgo(900),
    });
  }
}
