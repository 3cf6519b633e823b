/*
 * Fills the sample data with `mina`'s direct conversations, written out by hand but for one
 * generated long talk. `says` makes a message from a collector's name, and `add` pairs `mina` with
 * the partner and passes the list to `addConversation`. Within a list the hours must fall from
 * line to line, as the position decides a message's number.
 */
import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { specialCardIds } from '../photocards/sample/specialCards';
import { addConversation, type SampleMessage } from './sample/addConversation';
import { planLongTalk } from './sample/longTalk';

/** Of `mina`'s direct conversation with this collector. */
export const conversationIdOf = (partner: string) => stableId(`conversation:mina-${partner}`);

const says = (sender: string, hoursAgo: number, content: string, photocardId?: string): SampleMessage => ({
  senderId: userIdOf(sender),
  hoursAgo,
  content,
  photocardId,
});

/** The direct conversations, all `mina`'s. Trades and tickets bring their own. */
export function addChat(sample: Sample): void {
  // `mina` stands first in `userIds`, so `unread` applies to `mina`, and the partner has read
  // everything.
  const add = (partner: string, unread: number, messages: SampleMessage[]) =>
    addConversation(sample, {
      id: conversationIdOf(partner),
      userIds: [userIdOf('mina'), userIdOf(partner)],
      unread,
      messages,
    });

  add('jun', 1, [
    says('mina', 29, 'Welcome! Which group got you?'),
    says('jun', 1, 'PAPER KITE CLUB, obviously. Do you sleeve everything?'),
  ]);
  add('binder-bea', 0, planLongTalk(userIdOf('mina'), userIdOf('binder-bea')));
  // Two unread out of five sets `mina`'s `readThrough` to 3, which leaves the last two messages,
  // both from `annika`.
  add('annika', 2, [
    says('annika', 50, 'Have you ever seen this one in the wild?', specialCardIds.withdrawn),
    says('mina', 49, 'Never. I doubt it exists.'),
    says('mina', 48.9, 'This one does, and it shines like a lighthouse.', specialCardIds.sixPobs),
    says('annika', 9, 'I am not jealous at all'),
    says('annika', 8.9, '', specialCardIds.twoAlbums),
  ]);
  add('sora', 0, [
    says('sora', 170, 'Thank you for the scans of the Firefly Radio backs!'),
    says('mina', 169, 'Any time. My scanner needs the exercise.'),
  ]);
}
