/*
 * Fills the sample data with the support account and one conversation for each planned ticket.
 * addFeedback walks the plans in order: the ticket's state seeds the ids of conversation and
 * ticket, the thread becomes dated messages, and the ticket row then points to its conversation.
 * Since the state is all that tells the ids apart, two plans with the same state would collide.
 */
import type { FeedbackTicketStatus, FeedbackTicketType } from '@/domain/enums/feedback';
import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { addConversation } from '../chat/sample/addConversation';
import { STAFF_USER_ID } from './staff';

/** `mina` has one ticket in each state. */
export const ticketIdOf = (status: FeedbackTicketStatus) => stableId(`ticket:mina:${status}`);

/** The thread begins with the collector, and the two take turns. */
type TicketPlan = { status: FeedbackTicketStatus; type: FeedbackTicketType; subject: string; thread: string[] };

const tickets: TicketPlan[] = [
  {
    status: 'pending',
    type: 'feature',
    subject: 'A shelf for empty binders',
    thread: ['I buy binders faster than I fill them. Could the empty ones wait somewhere out of sight?'],
  },
  {
    status: 'answered',
    type: 'data',
    subject: 'Two cards of Marble Run look swapped',
    thread: [
      'The two unit cards seem to have each other’s members.',
      'Well spotted! We have asked the moderators. Could you tell us which version you pulled them from?',
    ],
  },
  {
    status: 'closed',
    type: 'bug',
    subject: 'A card shows upside down',
    thread: [
      'One of the Thicket cards stands on its head.',
      'It is on its feet again. Thank you for telling us!',
      'Looks perfect now, thanks.',
    ],
  },
];

export function addFeedback(sample: Sample): void {
  const name = 'Vellumtrove Support';
  const joinedAt = sample.daysAgo(400);
  sample.add('user', {
    id: STAFF_USER_ID,
    name,
    displayUsername: name,
    email: 'support@vellumtrove.test',
    emailVerified: 1,
    image: 'avatar/ghost/ocean',
    createdAt: joinedAt,
    updatedAt: joinedAt,
  });

  const userId = userIdOf('mina');
  tickets.forEach(({ thread, ...ticket }, index) => {
    const conversationId = stableId(`conversation:ticket:${ticket.status}`);
    // Even turns belong to the collector and odd ones to the staff account. A later turn is five
    // hours nearer to now: the closed ticket has index 2, so its three messages are 406, 401 and
    // 396 hours old.
    const messages = thread.map((content, turn) => ({
      senderId: turn % 2 === 0 ? userId : STAFF_USER_ID,
      hoursAgo: 26 + index * 190 - turn * 5,
      content,
    }));
    addConversation(sample, {
      id: conversationId,
      userIds: [userId, STAFF_USER_ID],
      isFeedbackConversation: true,
      messages,
    });
    // The thread was split off above, so the row holds the plan's other fields and reaches the
    // text through conversationId.
    sample.add('feedbackTicket', { ...ticket, id: ticketIdOf(ticket.status), userId, conversationId });
  });
}
