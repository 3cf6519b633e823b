/*
 * Adds one direct conversation to the sample data, where the order of `messages` decides their
 * numbers and ids and the conversation's first and last time.
 */
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { takeSnapshot } from '../attachments';

export type SampleMessage = { senderId: string; hoursAgo: number; content: string; photocardId?: string };

type SampleConversation = {
  id: string;
  /** The first of them may have some of the last messages still to read. */
  userIds: [string, string];
  unread?: number;
  isFeedbackConversation?: boolean;
  /** The oldest first. */
  messages: SampleMessage[];
};

export function addConversation(sample: Sample, { userIds, unread = 0, messages, ...row }: SampleConversation): void {
  const conversationId = row.id;
  // Right only if the messages come oldest first. Without messages, both times are zero hours ago.
  const createdAt = sample.hoursAgo(messages[0]?.hoursAgo ?? 0);
  const updatedAt = sample.hoursAgo(messages.at(-1)?.hoursAgo ?? 0);
  sample.add('conversation', { ...row, type: 'direct', createdAt, updatedAt });
  // Five messages with two unread give 3, so messages 4 and 5 are still to read. They have to be
  // the other user's to show, as one's own don't count as unread.
  sample.add('conversationParticipant', { conversationId, userId: userIds[0], readThrough: messages.length - unread });
  sample.add('conversationParticipant', { conversationId, userId: userIds[1], readThrough: messages.length });

  // The id comes from the conversation and the position, so a message inserted in the middle
  // shifts the ids of those after it.
  messages.forEach(({ senderId, hoursAgo, content, photocardId }, index) =>
    sample.add('message', {
      id: stableId(`message:${conversationId}:${index}`),
      conversationId,
      number: index + 1,
      senderId,
      content,
      attachment: photocardId && takeSnapshot(sample.database, photocardId),
      createdAt: sample.hoursAgo(hoursAgo),
    }),
  );
}
