/*
 * Runs one table of inputs through the schemas for reports, feedback tickets, the moderation inbox
 * and moderators' decisions. A row holds a title, a schema, an input and the expected outcome, and
 * a single test body compares that outcome with what getOutcome returns. An object as expectation
 * is the parsed value, so trimming, defaults and dropped fields show up in it. A list names the
 * issues instead, and an empty list means that the input is accepted.
 */
import {
  createFeedbackTicketSchema,
  replyFeedbackTicketSchema,
  updateFeedbackTicketStatusSchema,
} from './feedbackTicket';
import { entityReportActionSchema } from './moderationAction';
import { changeProposalDecisionSchema, moderationDecisionSchema, reportDecisionSchema } from './moderationDecision';
import { filterAdminModerationInboxSchema } from './moderationInbox';
import { createPhotocardReportSchema, createUserReportSchema } from './report';
import { getOutcome, letters, uuid, type SchemaCase } from './schemaCase.testing';

/**
 * Valid as it stands, so a row that spreads it tests only the field that it adds or replaces.
 * Calling uuid() twice gives the same id; the row that merges a record into itself depends on
 * that.
 */
const cardReport = { photocardId: uuid(), reason: 'duplicate' };
const userReport = { reportedUserId: uuid(), reason: 'impersonation' };
/**
 * Already trimmed, so it doubles as the expected result of the row that pads its content with
 * spaces.
 */
const ticket = { type: 'bug', subject: 'Help', content: 'It broke' };
/**
 * The path stands before the colon and the message after it. The issue sits on reportedMessageId
 * whichever half of the pair is absent, so two rows share this text.
 */
const incomplete = 'reportedMessageId: conversationId and reportedMessageId must be provided together';
const unexplained = 'rejectionReason: rejectionReason is required when status is rejected';
/**
 * Stands for two failures: a name listed twice in an acceptance, and a selection made in a
 * rejection.
 */
const badSelection = 'acceptedFields: Field selection requires acceptance and unique fields';
const badCorrection = 'correctedPayload: Corrections require acceptance, proposal revision and catalogue version';

// An entry without a colon gives only the path, for issues whose wording does not matter here. An
// entry that starts with a colon has an empty path, because the issue belongs to the whole object,
// as with the empty ticket update. One input can raise several issues: a blank rejection reason
// fails its own rule and then also counts as no explanation.
test.each<SchemaCase>([
  ['a blank comment on a card goes', createPhotocardReportSchema, { ...cardReport, comment: ' ' }, cardReport],
  [
    'a blank comment on a user stays',
    createUserReportSchema,
    { ...userReport, comment: ' ' },
    { ...userReport, comment: '' },
  ],
  ['a comment at its limit', createPhotocardReportSchema, { ...cardReport, comment: letters(1000) }, []],
  ['a longer comment', createPhotocardReportSchema, { ...cardReport, comment: letters(1001) }, ['comment']],
  ['a reason for something else', createUserReportSchema, { ...userReport, reason: 'not-a-photocard' }, ['reason']],
  [
    'a conversation without the message',
    createUserReportSchema,
    { ...userReport, conversationId: uuid() },
    [incomplete],
  ],
  [
    'a message without the conversation',
    createUserReportSchema,
    { ...userReport, reportedMessageId: uuid() },
    [incomplete],
  ],
  ['a trade in a user report', createUserReportSchema, { ...userReport, tradeRequestId: uuid() }, ['tradeRequestId']],

  ['a ticket is trimmed', createFeedbackTicketSchema, { ...ticket, content: ' It broke ' }, ticket],
  [
    'a ticket about nothing',
    createFeedbackTicketSchema,
    { ...ticket, subject: ' ', content: letters(2001) },
    ['subject', 'content'],
  ],
  ['a reply without its name', replyFeedbackTicketSchema, { content: 'Hi' }, ['clientMessageId']],
  ['an empty ticket update', updateFeedbackTicketStatusSchema, {}, [': At least one field is required']],
  ['a ticket taken away', updateFeedbackTicketStatusSchema, { assigneeId: null }, []],

  ['the inbox', filterAdminModerationInboxSchema, {}, { sortBy: 'createdAt', sortOrder: 'desc' }],
  [
    'the inbox of an impossible time',
    filterAdminModerationInboxSchema,
    { dateFrom: '2024-03-06', dateTo: '2024-03-05' },
    ['dateFrom: dateFrom must be before or equal to dateTo'],
  ],
  ['the inbox of one day', filterAdminModerationInboxSchema, { dateFrom: '2024-03-05', dateTo: '2024-03-05' }, []],

  ['an acceptance', moderationDecisionSchema, { status: 'accepted' }, []],
  ['an unexplained rejection', moderationDecisionSchema, { status: 'rejected' }, [unexplained]],
  [
    'a rejection explained by a blank',
    reportDecisionSchema,
    { status: 'rejected', rejectionReason: ' ' },
    ['rejectionReason', unexplained],
  ],
  [
    'a message about a report',
    reportDecisionSchema,
    { status: 'accepted', sendDirectMessage: true },
    ['sendDirectMessage'],
  ],
  [
    'a field accepted twice',
    changeProposalDecisionSchema,
    { status: 'accepted', acceptedFields: ['name', 'name'] },
    [badSelection],
  ],
  [
    'a rejection in part',
    changeProposalDecisionSchema,
    { status: 'rejected', acceptedFields: ['name'] },
    [unexplained, badSelection],
  ],
  [
    'a correction of an unknown catalogue',
    changeProposalDecisionSchema,
    { status: 'accepted', correctedPayload: {}, expectedProposalRevision: 0 },
    [badCorrection],
  ],
  [
    'a correction',
    changeProposalDecisionSchema,
    { status: 'accepted', correctedPayload: {}, expectedProposalRevision: 0, expectedCatalogueVersion: 'v1' },
    [],
  ],
  ['a reviewed report', entityReportActionSchema, { action: 'mark_as_reviewed' }, []],
  [
    'a record merged into itself',
    entityReportActionSchema,
    { action: 'merge_duplicate', sourceEntityId: uuid(), targetEntityId: uuid() },
    ['targetEntityId: Source and target must be different'],
  ],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
