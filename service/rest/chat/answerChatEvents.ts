/*
 * Handles what a connected chat client sends: entering and leaving a conversation's room, typing,
 * and messages. Room events share a wrapper that checks the payload and absorbs refusals, whereas
 * sendMessage tells its outcome through the acknowledgement. Typing notices go to the sockets in
 * the room, so a client has to join before it sees them.
 */
import type { ChatClientEvents, SendMessageAck } from '@/domain/records/chat';
import { chatRoomSchema, sendMessageSchema } from '@/domain/schemas/chat';
import { ServiceError } from '../../http/ServiceError';
import type { Service } from '../../Service';
import type { ChatSocket } from './ChatSockets';
import { requireParticipant } from './participants';
import { requireWritable, sendMessage } from './sendMessage';
import { writeAndDeliver } from './storeMessage';

/** What a rule names to withhold the acknowledgement of a message. */
const SEND_RULE_PATH = '/socket.io/sendMessage';

/** Answers what one socket emits. */
export function answerChatEvents(service: Service, socket: ChatSocket): void {
  const { database, rules, sockets } = service;
  const { reader } = socket.data;
  const { userId } = reader;

  // Compares users, not sockets, so a second window of the same user isn't told of their own
  // typing.
  const tellOthers = (event: 'userTyping' | 'userStoppedTyping', conversationId: string) => {
    for (const other of sockets.inRoom(conversationId)) {
      if (other.data.reader.userId !== userId) other.emit(event, { conversationId, userId });
    }
  };

  /** These events have no acknowledgement, so a refused one just has no effect. */
  const onRoomEvent = (event: keyof ChatClientEvents, handle: (conversationId: string) => void) =>
    socket.on(event, (payload) => {
      // A payload that doesn't fit the schema leaves this undefined, and the event is passed over.
      const room = chatRoomSchema.safeParse(payload).data;
      try {
        if (room) handle(room.conversationId);
      } catch (error) {
        reportFault(error);
      }
    });

  onRoomEvent('joinRoom', (conversationId) => {
    // Has to come before the join: it throws for anyone else, who then never enters the room.
    requireParticipant(database, conversationId, userId);
    void socket.join(conversationId);
  });

  onRoomEvent('leaveRoom', (conversationId) => void socket.leave(conversationId));

  onRoomEvent('typing', (conversationId) => {
    requireWritable(database, conversationId, userId);
    tellOthers('userTyping', conversationId);
  });

  async function send(payload: unknown): Promise<SendMessageAck> {
    const outgoing = sendMessageSchema.safeParse(payload).data;
    if (!outgoing) return { success: false, error: 'INVALID_REQUEST' };
    try {
      const message = await writeAndDeliver(service, (transaction) => sendMessage(transaction, reader, outgoing));
      // Reached only once the message has gone through; after a refusal the others still see the
      // user typing.
      tellOthers('userStoppedTyping', message.conversationId);
      return { success: true, message };
    } catch (error) {
      reportFault(error);
      // Only a ServiceError gives its text to the client. Any other failure is reported without a
      // reason.
      return { success: false, error: error instanceof ServiceError ? error.message : undefined };
    }
  }

  socket.on('sendMessage', async (payload, acknowledge) => {
    // Taken before sending, so a refused message uses up the rule as well.
    const isWithheld = rules.take('EMIT', SEND_RULE_PATH)?.drop === 'after';
    const ack = await send(payload);
    // The client may have passed no callback, or something that can't be called.
    if (typeof acknowledge === 'function' && !isWithheld) acknowledge(ack);
  });
}

/**
 * Refusals are part of normal use and stay out of the log.
 */
function reportFault(error: unknown): void {
  if (!(error instanceof ServiceError)) console.error(error);
}
