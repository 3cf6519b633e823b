import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';

export function addChat(sample: Sample): void {
  const conversationId = stableId('conversation:mina-jun');
  sample.add('conversation', {
    id: conversationId,
    type: 'direct',
    createdAt: sample.hoursAgo(30),
    updatedAt: sample.hoursAgo(1),
  });
  sample.add('conversationParticipant', { conversationId, userId: userIdOf('mina'), readAt: sample.hoursAgo(28) });
  sample.add('conversationParticipant', { conversationId, userId: userIdOf('jun'), readAt: sample.hoursAgo(1) });

  const messages = [
    { sender: 'mina', hours: 29, content: 'Welcome! Which group got you?' },
    { sender: 'jun', hours: 1, content: 'PAPER KITE CLUB, obviously. Do you sleeve everything?' },
  ];
  messages.forEach(({ sender, hours, content }, index) =>
    sample.add('message', {
      id: stableId(`message:${index + 1}`),
      conversationId,
      senderId: userIdOf(sender),
      content,
      createdAt: sample.hoursAgo(hours),
    }),
  );
}
